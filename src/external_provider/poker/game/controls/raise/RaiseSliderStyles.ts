import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalette } from '#poker/core/ColorPalette'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { increaseBrightness } from '#shared/increaseBrightness'
import { ResponsiveFontSize, ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { responsiveSheet } from '#shared/responsiveSheet'

const { game, popups } = ColorPalettesProvider
const centred: ViewStyle = { alignItems: 'center', justifyContent: 'center' }
const row: ViewStyle = { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' }

/** The panel ends above the action buttons, which stay in reach. */
export const RaiseSliderStyles = responsiveSheet(() => {
  const corners = ResponsiveHeight(0.009, 0.004279601)
  const text: TextStyle = { fontFamily: CUSTOM_FONT.regular, color: game.text_colors.primary_text }
  return {
    p_mainContainer: {
      position: 'absolute',
      bottom: 0,
      left: 0,
      // On its side the table has the buttons at its right, not below.
      width: ResponsiveWidth(0.85, 1),
      height: ResponsiveHeight(0.27, 0.199507389),
      paddingTop: ResponsiveHeight(0.027, 0.013546798),
      paddingHorizontal: ResponsiveWidth(0.012, 0.025),
      gap: ResponsiveHeight(0.027, 0.013546798),
      borderTopLeftRadius: 12,
      borderTopRightRadius: 12,
      borderWidth: 1,
      borderBottomWidth: 0,
      borderColor: popups.border_color,
      backgroundColor: popups.primary_bg,
    } satisfies ViewStyle,
    p_subContainer: { ...row, height: ResponsiveHeight(0.08, 0.036945813) },
    p_raisePotButtonsContainer: { ...row, height: ResponsiveHeight(0.1, 0.046945813) },
    p_raisePotButtonsSubContainer: { ...row, flex: 1, height: '100%', justifyContent: 'flex-start', gap: 5 } as const,
    p_raisePotButton: {
      ...centred,
      height: '100%',
      borderWidth: 1,
      borderRadius: corners,
      borderColor: game.custom_slider_knob,
      backgroundColor: game.secondary_bg,
    } satisfies ViewStyle,
    p_raisePotButton_selected: { borderColor: game.border_color, backgroundColor: game.border_color } as const,
    p_raisePotButton_few: { width: ResponsiveWidth(0.09, 0.176) } satisfies ViewStyle,
    p_raisePotButton_many: { width: ResponsiveWidth(0.08, 0.144) } satisfies ViewStyle,
    p_raisePotText: { ...text, fontSize: ResponsiveFontSize(StaticKey.IS_LANDSCAPE ? 15 : 8.645318494) },
    p_inputContainer: {
      justifyContent: 'center',
      width: ResponsiveWidth(0.2, 0.368),
      height: '100%',
      paddingHorizontal: ResponsiveWidth(0.015, 0.032),
      borderWidth: 1,
      borderRadius: corners,
      borderColor: ColorPalette.accents.line,
      backgroundColor: game.board.raise_input_bg,
    } satisfies ViewStyle,
    p_textInput: { ...text, fontSize: ResponsiveFontSize(StaticKey.IS_LANDSCAPE ? 17 : 9.7) },
    p_raiseBtn: {
      width: ResponsiveWidth(0.2, 0.294453333),
      height: '100%',
    } satisfies ViewStyle,
    p_raiseBtnContainer: {
      ...centred,
      flexDirection: 'row',
      gap: 8,
      width: '100%',
      height: '100%',
      borderRadius: 5,
      backgroundColor: increaseBrightness(game.board.footer_btn.raise, -14),
      boxShadow: 'inset 0px 1px 0px #FFFFFF40',
    } satisfies ViewStyle,
    p_raiseText: { ...text, fontFamily: CUSTOM_FONT.bold } satisfies TextStyle,
    p_raiseBarMainContainer: { ...row, width: ResponsiveWidth(0.58, 0.5493), height: '100%' } satisfies ViewStyle,
    p_raiseBarBtn: {
      width: ResponsiveWidth(0.026041667, 0.058666667),
      height: ResponsiveWidth(0.026041667, 0.058666667),
    },
    p_horizontalSlider: {
      width: ResponsiveWidth(0.49, 0.389333333),
      height: '100%',
      justifyContent: 'center',
    } as const,
    p_verticalSliderBorderContainer: {
      position: 'absolute',
      width: '100%',
      height: 8,
      borderWidth: 1,
      borderRadius: 4,
      borderColor: game.border_color,
      backgroundColor: game.board.raise_input_bg,
    } satisfies ViewStyle,
  }
})
