import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { getReadableFontSize, ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { getDesktopPopupFraction } from '../getDesktopPopupFraction'
import { PURPLE_OUTLINE } from '../popupColours'

const { popups } = ColorPalettesProvider
const { secondary_text } = popups.text_colors
const centred: ViewStyle = { alignItems: 'center', justifyContent: 'center' }

/** Styles of the buy-in and top-up popups, and of the countdown ring. */
export const MoneyPopupStyles = createResponsiveSheet(() => {
  const body: ViewStyle = { width: '100%', alignItems: 'center', justifyContent: 'space-between' }
  const ring = Math.max(44, ResponsiveHeight(0.12, 0.061576355, 0.08))
  return {
    p_loader: { flex: 1 },
    p_body: { ...body, height: '78%', marginTop: ResponsiveHeight(0, 0.02) },
    l_body: { ...body, height: '84%', marginTop: 4 },
    d_body: { ...body, height: '81%', marginTop: 4 },
    p_antiBanking: {
      width: '90%',
      padding: 4,
      borderRadius: 7,
      backgroundColor: popups.secondary_bg,
    },
    p_buttons: { width: '100%', ...centred },
    p_ring: { width: ring, height: ring, ...centred },
    p_timer: { position: 'absolute', right: '10%' },
    p_notice: { flex: 1, width: '90%', alignSelf: 'center', ...centred, gap: 32 },
    p_autoRebuy: {
      width: ResponsiveWidth(0.36, 0.72, getDesktopPopupFraction(0.36)),
      minHeight: 40,
      flexDirection: 'row',
      alignItems: 'center',
    },
    p_box: {
      width: 22,
      height: 22,
      marginRight: 14,
      ...centred,
      borderRadius: 6,
      borderWidth: 1,
      borderColor: popups.border_color,
      backgroundColor: popups.secondary_bg,
    },
    p_boxOn: { borderColor: PURPLE_OUTLINE, backgroundColor: popups.primary_btn },
    p_tick: { width: '70%', height: '70%' },
    p_autoRebuyText: {
      fontFamily: CUSTOM_FONT.regular,
      color: secondary_text,
      fontSize: getReadableFontSize(9.310342993),
      lineHeight: getReadableFontSize(12.5),
    },
    l_autoRebuyText: { fontFamily: CUSTOM_FONT.regular, color: secondary_text, fontSize: getReadableFontSize(15) },
  } satisfies Record<string, ViewStyle | TextStyle>
})
