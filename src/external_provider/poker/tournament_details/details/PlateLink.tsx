import { Text, type TextStyle, type ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalette } from '#poker/core/ColorPalette'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { pagePoints, pageTextSize } from '#poker/core/pageSizes'
import { responsiveSheet } from '#shared/responsiveSheet'
import { Pressable } from '#shared/views/Pressable'

/** A link in the highlight colour, on the light plate that makes it readable. */
export const PlateLink = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Pressable role="link" hitSlop={10} onPress={onPress} style={styles.plate}>
    <Text numberOfLines={1} style={styles.text}>
      {text}
    </Text>
  </Pressable>
)

const styles = responsiveSheet(() => ({
  plate: {
    flexShrink: 1,
    height: pagePoints(26),
    justifyContent: 'center',
    paddingHorizontal: pagePoints(10),
    borderRadius: 6,
    backgroundColor: ColorPalette.accents.tint,
  } satisfies ViewStyle,
  text: {
    fontFamily: CUSTOM_FONT.bold,
    fontSize: pageTextSize({ p: 7.98, l: 14 }),
    textDecorationLine: 'underline',
    color: ColorPalettesProvider.detail_lobby.highlight,
  } satisfies TextStyle,
}))
