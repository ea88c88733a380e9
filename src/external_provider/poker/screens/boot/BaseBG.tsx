import { StyleSheet, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'

/** The poker layer's plain background. */
export const BaseBG = () => <View style={styles.ground} />

const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, backgroundColor: ColorPalettesProvider.common.primary_bg },
})
