import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalette } from '#poker/core/ColorPalette'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { increaseBrightness } from '#shared/increaseBrightness'
import { ResponsiveFontSize, ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { BUTTONS_WIDTH, scaleSize } from '../../layout/landscapeSizes'

const { game, popups } = ColorPalettesProvider
const centred: ViewStyle = { alignItems: 'center', justifyContent: 'center' }
const row: ViewStyle = { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' }

/** Styles of the raise bar. It doesn't cover the action buttons. */
export const RaiseSliderStyles = createResponsiveSheet(() => {
  const corners = ResponsiveHeight(0.009, 0.004279601)
  const text: TextStyle = { fontFamily: CUSTOM_FONT.regular, color: game.text_colors.primary_text }
  const stepButton: ViewStyle = { width: ResponsiveWidth(0, 0.058666667), height: ResponsiveWidth(0, 0.058666667) }
  const besideAmount: ViewStyle = {
    position: 'absolute',
    top: -scaleSize(34),
    width: scaleSize(30),
    height: scaleSize(30),
  }
  return {
    p_mainContainer: {
      position: 'absolute',
      bottom: 0,
      left: 0,
      width: '100%',
      height: ResponsiveHeight(0, 0.199507389),
      paddingTop: ResponsiveHeight(0, 0.013546798),
      // Aligns the raise bar with the three buttons below, even if the screen is wider than the game area.
      paddingHorizontal: (StaticKey.SCREEN_DIMENSION.width - ResponsiveWidth(0, 0.9)) / 4,
      gap: ResponsiveHeight(0, 0.013546798),
      borderTopLeftRadius: 12,
      borderTopRightRadius: 12,
      borderWidth: 1,
      borderBottomWidth: 0,
      borderColor: popups.border_color,
      backgroundColor: popups.primary_bg,
    } satisfies ViewStyle,
    // In landscape, the raise bar is on the right, above the action buttons.
    l_mainContainer: {
      position: 'absolute',
      right: scaleSize(4),
      bottom: scaleSize(152),
      width: scaleSize(BUTTONS_WIDTH - 8),
      height: scaleSize(131),
      justifyContent: 'space-between',
      padding: scaleSize(5),
      borderRadius: 12,
      borderWidth: 1,
      borderColor: popups.border_color,
      backgroundColor: popups.primary_bg,
    } satisfies ViewStyle,
    // On desktop, the raise bar is above the buttons and has no background.
    d_mainContainer: {
      position: 'absolute',
      right: ResponsiveWidth(0.01770833333, 0),
      bottom: ResponsiveHeight(0.109843081, 0),
      width: ResponsiveWidth(0.42666666667, 0),
      height: ResponsiveHeight(0.092724679, 0),
      pointerEvents: 'box-none',
    } satisfies ViewStyle,
    d_subContainer: {
      width: '100%',
      height: '46.153846154%',
      alignItems: 'flex-end',
      pointerEvents: 'box-none',
    } as const,
    d_raisePotButtonsContainer: { ...row, height: '53.846153846%' } satisfies ViewStyle,
    d_raisePotButtonsSubContainer: { ...row, width: '51.75%', height: '100%' } as const,
    d_raisePotButton_few: { width: '30%' } satisfies ViewStyle,
    d_raisePotButton_many: { width: '23.5%' } satisfies ViewStyle,
    d_raisePotText: { ...text, fontSize: ResponsiveFontSize(15) },
    d_inputContainer: {
      width: '23.875%',
      // In a small window, the text keeps a minimum font size, so the field needs this minimum width.
      minWidth: 64,
      height: '100%',
      justifyContent: 'center',
      borderWidth: 1,
      borderTopLeftRadius: corners,
      borderTopRightRadius: corners,
      borderColor: ColorPalette.accents.line,
      backgroundColor: game.board.raise_input_bg,
    } satisfies ViewStyle,
    d_textInput: { ...text, fontSize: ResponsiveFontSize(16), textAlign: 'center' } satisfies TextStyle,
    d_textInput_long: {},
    d_raiseBarMainContainer: { ...row, width: '45.75%', height: '100%' } satisfies ViewStyle,
    d_horizontalSlider: { width: '66%', height: '96%', justifyContent: 'center' } as const,
    d_less: { width: ResponsiveWidth(0.026041667, 0), height: ResponsiveHeight(0.035663338, 0) },
    d_more: { width: ResponsiveWidth(0.026041667, 0), height: ResponsiveHeight(0.035663338, 0) },
    p_subContainer: { ...row, height: ResponsiveHeight(0, 0.036945813), gap: ResponsiveWidth(0, 0.0275) },
    l_subContainer: { gap: scaleSize(4) },
    p_raisePotButtonsContainer: { ...row, height: ResponsiveHeight(0, 0.046945813) },
    l_raisePotButtonsContainer: {},
    l_raisePotButtonsSubContainer: { flexDirection: 'row', flexWrap: 'wrap', gap: scaleSize(4) } as const,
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
    p_raisePotButton_few: { width: ResponsiveWidth(0, 0.176) } satisfies ViewStyle,
    p_raisePotButton_many: { width: ResponsiveWidth(0, 0.144) } satisfies ViewStyle,
    // Two buttons must fit next to each other, even on a small phone, where the border takes up more of the width.
    l_raisePotButton_few: { width: scaleSize(61), height: scaleSize(27) } satisfies ViewStyle,
    l_raisePotButton_many: { width: scaleSize(61), height: scaleSize(27) } satisfies ViewStyle,
    p_raisePotText: { ...text, fontSize: ResponsiveFontSize(8.645318494) },
    l_raisePotText: { ...text, fontSize: scaleSize(13) },
    p_inputContainer: {
      justifyContent: 'center',
      width: ResponsiveWidth(0, 0.368),
      height: '100%',
      paddingHorizontal: ResponsiveWidth(0, 0.032),
      borderWidth: 1,
      borderRadius: corners,
      borderColor: ColorPalette.accents.line,
      backgroundColor: game.board.raise_input_bg,
    } satisfies ViewStyle,
    l_inputContainer: {
      ...centred,
      alignSelf: 'center',
      width: scaleSize(64),
      height: scaleSize(30),
      borderWidth: 1,
      borderRadius: corners,
      borderColor: ColorPalette.accents.line,
      backgroundColor: game.board.raise_input_bg,
    } satisfies ViewStyle,
    p_textInput: { ...text, fontSize: ResponsiveFontSize(9.7) } satisfies TextStyle,
    l_textInput: { ...text, fontSize: scaleSize(14), textAlign: 'center' } satisfies TextStyle,
    p_textInput_long: {},
    l_textInput_long: { fontSize: scaleSize(11.5) },
    p_raiseBtn: { width: ResponsiveWidth(0, 0.294453333), height: '100%' } satisfies ViewStyle,
    l_raiseBtn: { display: 'none' } satisfies ViewStyle,
    p_raiseBtnContainer: {
      ...centred,
      flexDirection: 'row',
      gap: 8,
      width: '100%',
      height: '100%',
    } satisfies ViewStyle,
    p_raiseBtnGround: {
      borderRadius: 5,
      backgroundColor: increaseBrightness(game.board.footer_btn.raise, -14),
      boxShadow: 'inset 0px 1px 0px #FFFFFF40',
    } satisfies ViewStyle,
    p_raiseText: {
      ...text,
      fontFamily: CUSTOM_FONT.bold,
      fontSize: ResponsiveFontSize(9.310342993),
    } satisfies TextStyle,
    p_raiseText_long: { fontSize: ResponsiveFontSize(7.380293994) },
    p_raiseBarMainContainer: { ...row, flex: 1, height: '100%', gap: ResponsiveWidth(0, 0.021) } satisfies ViewStyle,
    l_raiseBarMainContainer: { height: scaleSize(24) },
    p_less: stepButton,
    p_more: stepButton,
    // In landscape, the step buttons are on both sides of the amount.
    l_less: { ...besideAmount, left: 0 },
    l_more: { ...besideAmount, right: 0 },
    p_horizontalSlider: { flex: 1, height: '100%', justifyContent: 'center' } as const,
    l_horizontalSlider: { width: '100%', height: '100%', justifyContent: 'center' } as const,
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
