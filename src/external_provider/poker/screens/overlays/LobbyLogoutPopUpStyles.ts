import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { ResponsiveFontSize, ResponsiveHeight } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { responsiveSheet } from '#shared/responsiveSheet'

const { popups } = ColorPalettesProvider
const { primary_text } = popups.text_colors
const centred: ViewStyle = { alignItems: 'center', justifyContent: 'center' }

export const LobbyLogoutPopUpStyles = responsiveSheet(() => {
  // Landscape measures its texts by a larger design.
  const fontSize = ResponsiveFontSize(StaticKey.IS_LANDSCAPE ? 19.15270558 : 11.97044099)
  return {
    p_layer: {
      position: 'absolute',
      width: '100%',
      height: '100%',
      zIndex: 1,
      justifyContent: 'flex-end',
    } satisfies ViewStyle,
    p_tint: {
      position: 'absolute',
      width: '100%',
      height: '100%',
      backgroundColor: popups.opacity_bg,
    } satisfies ViewStyle,
    p_panel: {
      width: '100%',
      height: ResponsiveHeight(0.369458128, 0.301724138),
      overflow: 'hidden',
      borderTopLeftRadius: 16,
      borderTopRightRadius: 16,
      borderWidth: 1,
      borderBottomWidth: 0,
      borderColor: popups.border_color,
      backgroundColor: popups.primary_bg,
    } satisfies ViewStyle,
    p_header: {
      height: ResponsiveHeight(0.071326676, 0.071326676),
      backgroundColor: popups.header_bg,
      ...centred,
    } satisfies ViewStyle,
    p_title: {
      fontFamily: CUSTOM_FONT.bold,
      color: primary_text,
      fontSize,
    } satisfies TextStyle,
    p_body: { flex: 1, alignItems: 'center', justifyContent: 'space-evenly' } satisfies ViewStyle,
    p_message: {
      fontFamily: CUSTOM_FONT.regular,
      color: primary_text,
      fontSize,
    } satisfies TextStyle,
    p_buttons: { width: '100%', flexDirection: 'row', justifyContent: 'space-evenly' } satisfies ViewStyle,
  }
})
