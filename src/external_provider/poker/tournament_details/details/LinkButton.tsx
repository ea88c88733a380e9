import { Text, type TextStyle, type ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalette } from '#poker/core/ColorPalette'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { toPagePoints, getPageFontSize } from '#poker/core/pageSizes'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { Pressable } from '#shared/views/Pressable'

/** A link in the highlight colour, on a light background that makes the text readable. */
export const LinkButton = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Pressable role="link" hitSlop={10} onPress={onPress} style={styles.background}>
    <Text numberOfLines={1} style={styles.text}>
      {text}
    </Text>
  </Pressable>
)

const styles = createResponsiveSheet(() => ({
  background: {
    flexShrink: 1,
    height: toPagePoints(26),
    justifyContent: 'center',
    paddingHorizontal: toPagePoints(10),
    borderRadius: 6,
    backgroundColor: ColorPalette.accents.tint,
  } satisfies ViewStyle,
  text: {
    fontFamily: CUSTOM_FONT.bold,
    fontSize: getPageFontSize({ p: 7.98, l: 14 }),
    textDecorationLine: 'underline',
    color: ColorPalettesProvider.detail_lobby.highlight,
  } satisfies TextStyle,
}))
