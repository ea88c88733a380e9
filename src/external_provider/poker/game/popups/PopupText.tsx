import type { ReactNode } from 'react'
import { type StyleProp, Text, type TextStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { heldSize, type PhoneSizes, ReadableFontSize } from '#poker/core/responsive'

const { primary_text, secondary_text, balance_text } = ColorPalettesProvider.popups.text_colors
const COLOURS = { primary: primary_text, secondary: secondary_text, money: balance_text }

type PopupTextProps = {
  /** Design points. */
  size?: PhoneSizes
  colour?: keyof typeof COLOURS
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
  const look: TextStyle = {
    fontFamily: isBold ? CUSTOM_FONT.bold : CUSTOM_FONT.regular,
    fontSize: ReadableFontSize(heldSize(size)),
    color: COLOURS[colour],
    textAlign: 'center',
  }
  return <Text {...text} style={[look, style]} />
}
