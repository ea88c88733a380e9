import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { responsiveSheet } from '#shared/responsiveSheet'
import { pageTextSize } from '#poker/core/pageSizes'

export const LobbyLogoutPopUpStyle = responsiveSheet(() => ({
  p_body: { flex: 1, alignItems: 'center', justifyContent: 'space-evenly' } satisfies ViewStyle,
  p_message: {
    fontFamily: CUSTOM_FONT.regular,
    color: ColorPalettesProvider.popups.text_colors.primary_text,
    fontSize: pageTextSize({ p: 11.97044099, l: 19.15270558 }),
  } satisfies TextStyle,
  p_buttons: { width: '100%', flexDirection: 'row', justifyContent: 'space-evenly' } satisfies ViewStyle,
}))
