import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { LoaderFontSize } from '../core/LauncherFontSizes'
import { getFontSize } from '../core/responsive'
import { StaticKey } from '../core/StaticKey'

const { text_white, text_dark } = ColorPalettes.textColors

/** Loading indicator that blocks all touches. */
export const CustomLoader = () => (
  <View style={styles.container}>
    <View style={[styles.innerContainer, StaticKey.IS_DESKTOP && styles.desktopContainer]}>
      <ActivityIndicator size={StaticKey.IS_DESKTOP ? 25 : 50} color={text_white} />
      <Text style={[styles.loadingText, { fontSize: getFontSize(LoaderFontSize) }]}>Loading...</Text>
    </View>
  </View>
)

const styles = StyleSheet.create({
  container: { ...StyleSheet.absoluteFill, zIndex: 999, alignItems: 'center', justifyContent: 'center' },
  innerContainer: {
    width: '30%',
    height: '15%',
    minHeight: 96,
    borderRadius: 8,
    backgroundColor: text_dark,
    alignItems: 'center',
    justifyContent: 'center',
  },
  desktopContainer: { width: '10%' },
  loadingText: { fontFamily: CUSTOM_FONT.regular, color: text_white },
})
