import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { ResponsiveHeight, getOrientationFontSize } from '#poker/core/responsive'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'

const { primary_text, balance_text } = ColorPalettesProvider.popups.text_colors

export const MenuBalanceAvatarStyles = createResponsiveSheet(() => {
  const avatar = ResponsiveHeight(0.12, 0.0634, 0.09)
  return {
    p_container: {
      width: '100%',
      height: ResponsiveHeight(0.16, 0.098522167, 0.14),
      flexDirection: 'row',
      alignItems: 'center',
      paddingHorizontal: '6%',
      gap: avatar / 4,
    } satisfies ViewStyle,
    p_avatar: { width: avatar, height: avatar, borderRadius: avatar / 2, overflow: 'hidden' } satisfies ViewStyle,
    p_texts: { flex: 1, gap: avatar / 12 } satisfies ViewStyle,
    p_name: {
      fontFamily: CUSTOM_FONT.bold,
      color: primary_text,
      fontSize: getOrientationFontSize({ p: 11.97044099, l: 16.55 }),
    } satisfies TextStyle,
    p_balance: {
      fontFamily: CUSTOM_FONT.bold,
      color: balance_text,
      fontSize: getOrientationFontSize({ p: 10.64039199, l: 16.55 }),
    } satisfies TextStyle,
  }
})
