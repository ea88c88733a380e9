import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { getPageFontSize } from '#poker/core/pageSizes'

export const LobbyLogoutPopUpStyle = createResponsiveSheet(() => ({
  p_body: { flex: 1, alignItems: 'center', justifyContent: 'space-evenly' } satisfies ViewStyle,
  p_message: {
    fontFamily: CUSTOM_FONT.regular,
    color: ColorPalettesProvider.popups.text_colors.primary_text,
    fontSize: getPageFontSize({ p: 11.97044099, l: 19.15270558 }),
  } satisfies TextStyle,
  p_buttons: { width: '100%', flexDirection: 'row', justifyContent: 'space-evenly' } satisfies ViewStyle,
}))
