import { StyleSheet, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'

/** The plain ground of the poker layer. */
export const BaseBG = () => <View style={styles.ground} />

const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, backgroundColor: ColorPalettesProvider.common.primary_bg },
})
