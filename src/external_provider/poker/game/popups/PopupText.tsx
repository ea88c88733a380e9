import type { ReactNode } from 'react'
import { type StyleProp, Text, type TextStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { pickByOrientation, type OrientationSizes, getReadableFontSize } from '#poker/core/responsive'

const { primary_text, secondary_text, balance_text } = ColorPalettesProvider.popups.text_colors
const TEXT_COLOURS = { primary: primary_text, secondary: secondary_text, money: balance_text }

type PopupTextProps = {
  /** Font sizes in portrait and landscape, in design points. */
  size?: OrientationSizes
  colour?: keyof typeof TEXT_COLOURS
  isBold?: boolean
  numberOfLines?: number
  style?: StyleProp<TextStyle>
  children: ReactNode
}

/** Text inside a popup. */
export function PopupText({
  size = { p: 10.64039199, l: 17 },
  colour = 'primary',
  isBold,
  style,
  ...text
}: PopupTextProps) {
  const textStyle: TextStyle = {
    fontFamily: isBold ? CUSTOM_FONT.bold : CUSTOM_FONT.regular,
    fontSize: getReadableFontSize(pickByOrientation(size)),
    color: TEXT_COLOURS[colour],
    textAlign: 'center',
  }
  return <Text {...text} style={[textStyle, style]} />
}
