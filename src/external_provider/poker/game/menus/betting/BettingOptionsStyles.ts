import { StyleSheet, type TextStyle, type ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalette } from '#poker/core/ColorPalette'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { ResponsiveFontSize, ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { responsiveSheet } from '#shared/responsiveSheet'
import { noBrowserOutline } from '#poker/core/noBrowserOutline'

const { popups } = ColorPalettesProvider

export const BettingOptionsStyles = responsiveSheet(() => {
  const size = (portrait: number) => ResponsiveFontSize(StaticKey.IS_LANDSCAPE ? portrait * 1.6 : portrait)
  const text: TextStyle = { fontFamily: CUSTOM_FONT.regular, color: popups.text_colors.primary_text }
  const quiet: TextStyle = { ...text, color: popups.text_colors.secondary_text }
  const boxHeight = ResponsiveHeight(0.1, 0.046)
  const presets: ViewStyle = { gap: ResponsiveHeight(0.02, 0.022), pointerEvents: 'box-none' }
  const frame: ViewStyle = { borderWidth: 1, borderRadius: 9, borderColor: popups.border_color }
  const blind: ViewStyle = {
    width: '42%',
    height: Math.max(40, boxHeight),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderWidth: 1,
    borderRadius: 7,
    borderColor: popups.border_color,
  }
  return {
    p_subtitle: { ...quiet, fontSize: size(8.3333333333333), textAlign: 'center' } satisfies TextStyle,
    p_body: {
      flex: 1,
      width: '95%',
      alignSelf: 'center',
      paddingVertical: ResponsiveHeight(0.02, 0.02),
    } satisfies ViewStyle,
    p_beside: StyleSheet.absoluteFill,
    // The lists of options hang over what comes below.
    p_panel: {
      ...frame,
      flex: 1,
      zIndex: 1,
      gap: ResponsiveHeight(0.03, 0.09),
      paddingTop: ResponsiveHeight(0.02, 0.03),
      paddingHorizontal: 4,
      pointerEvents: 'box-none',
    } satisfies ViewStyle,
    p_preFlop: { ...presets, zIndex: 1 } satisfies ViewStyle,
    p_postFlop: presets,
    p_fields: { flexDirection: 'row', pointerEvents: 'box-none' } satisfies ViewStyle,
    p_title: { ...quiet, fontFamily: CUSTOM_FONT.bold, fontSize: size(10), textAlign: 'center' } satisfies TextStyle,
    p_remark: { ...quiet, fontSize: size(8) } satisfies TextStyle,
    p_field: { width: '25%', alignItems: 'center', pointerEvents: 'box-none' } satisfies ViewStyle,
    p_above: { zIndex: 1 } satisfies ViewStyle,
    p_label: { ...quiet, fontSize: size(8.6), marginBottom: ResponsiveHeight(0.01, 0.01) } satisfies TextStyle,
    p_box: {
      width: ResponsiveWidth(0.1, 0.2),
      height: boxHeight,
      flexDirection: 'row',
      alignItems: 'center',
      borderWidth: 1,
      borderRadius: 7,
      borderColor: ColorPalette.accents.line,
      backgroundColor: popups.input_bg,
    } satisfies ViewStyle,
    p_input: {
      ...text,
      ...noBrowserOutline,
      flex: 1,
      minWidth: 0,
      height: '100%',
      padding: 0,
      textAlign: 'center',
      fontSize: size(10),
    } satisfies TextStyle,
    p_arrow: { width: 24, height: '100%', alignItems: 'center', justifyContent: 'center' } satisfies ViewStyle,
    p_arrowImage: { width: 12, height: 12 } satisfies ViewStyle,
    p_list: {
      position: 'absolute',
      top: '100%',
      marginTop: 4,
      width: '85%',
      height: ResponsiveHeight(0.36, 0.18),
      borderWidth: 1,
      borderRadius: 7,
      borderColor: popups.border_color,
      backgroundColor: popups.secondary_bg,
    } satisfies ViewStyle,
    p_option: {
      height: Math.max(36, ResponsiveHeight(0.045, 0.045)),
      alignItems: 'center',
      justifyContent: 'center',
    } satisfies ViewStyle,
    p_line: { borderBottomWidth: 1, borderColor: popups.border_color } satisfies ViewStyle,
    p_value: { ...text, fontSize: size(10) } satisfies TextStyle,
    p_blinds: { ...frame, marginTop: 8, paddingVertical: 10, gap: 10 } satisfies ViewStyle,
    p_blindRow: { flexDirection: 'row', justifyContent: 'space-evenly' } satisfies ViewStyle,
    p_blind: blind,
    p_blindChosen: {
      ...blind,
      borderColor: ColorPalette.accents.line,
      backgroundColor: popups.secondary_bg,
    } satisfies ViewStyle,
    p_blindImage: { width: 22, height: 22 } satisfies ViewStyle,
  }
})
