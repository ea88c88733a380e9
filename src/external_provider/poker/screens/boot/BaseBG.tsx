import { StyleSheet, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'

/** The poker layer's plain background. */
export const BaseBG = () => <View style={styles.background} />

const styles = StyleSheet.create({
  background: { ...StyleSheet.absoluteFill, backgroundColor: ColorPalettesProvider.common.primary_bg },
})
