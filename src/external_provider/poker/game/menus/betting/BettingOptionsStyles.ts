import { StyleSheet, type TextStyle, type ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalette } from '#poker/core/ColorPalette'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { getPanelTextStyle } from '#poker/core/getPanelTextStyle'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { noBrowserOutline } from '#poker/core/noBrowserOutline'

const { popups } = ColorPalettesProvider

export const BettingOptionsStyles = createResponsiveSheet(() => {
  const { secondary_text } = popups.text_colors
  const boxHeight = ResponsiveHeight(0.1, 0.046, 0.055)
  const presets: ViewStyle = { gap: ResponsiveHeight(0.02, 0.022), pointerEvents: 'box-none' }
  // The option lists cover the content below them, so their parents need a `zIndex` in browsers. With "static", phones
  // ignore it. Otherwise, on Android, the lists couldn't be scrolled outside their parents' bounds.
  const above: ViewStyle = { position: 'static', zIndex: 1 }
  // On a small phone in landscape everything just fits, so don't increase this gap.
  const blindGap = ResponsiveHeight(0.014, 0.0123, 0.0123)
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
    p_subtitle: {
      ...getPanelTextStyle({ p: 8.3333333333333, l: 13.3 }, secondary_text),
      textAlign: 'center',
    } satisfies TextStyle,
    p_body: {
      flex: 1,
      width: '95%',
      alignSelf: 'center',
      paddingVertical: ResponsiveHeight(0.02, 0.02),
    } satisfies ViewStyle,
    p_outside: StyleSheet.absoluteFill,
    p_panel: {
      ...frame,
      ...above,
      flex: 1,
      gap: ResponsiveHeight(0.03, 0.09, 0.08),
      paddingTop: ResponsiveHeight(0.02, 0.03, 0.05),
      paddingHorizontal: 4,
      pointerEvents: 'box-none',
    } satisfies ViewStyle,
    p_preFlop: { ...presets, ...above } satisfies ViewStyle,
    p_postFlop: presets,
    p_fields: { flexDirection: 'row', pointerEvents: 'box-none' } satisfies ViewStyle,
    p_title: {
      ...getPanelTextStyle({ p: 10, l: 16 }, secondary_text),
      fontFamily: CUSTOM_FONT.bold,
      textAlign: 'center',
    } satisfies TextStyle,
    p_remark: getPanelTextStyle({ p: 8, l: 12.8 }, secondary_text),
    p_field: { width: '25%', alignItems: 'center', pointerEvents: 'box-none' } satisfies ViewStyle,
    p_label: {
      ...getPanelTextStyle({ p: 8.6, l: 13.8 }, secondary_text),
      marginBottom: ResponsiveHeight(0.01, 0.01),
    } satisfies TextStyle,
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
      ...getPanelTextStyle({ p: 10, l: 16 }),
      ...noBrowserOutline,
      flex: 1,
      minWidth: 0,
      height: '100%',
      padding: 0,
      textAlign: 'center',
    } satisfies TextStyle,
    p_arrow: { width: 24, height: '100%', alignItems: 'center', justifyContent: 'center' } satisfies ViewStyle,
    p_arrowImage: { width: 12, height: 12 } satisfies ViewStyle,
    p_list: {
      position: 'absolute',
      zIndex: 1,
      top: '100%',
      marginTop: 4,
      width: '85%',
      // Cuts off the last visible row to show that the list can be scrolled.
      height: ResponsiveHeight(0.36, 0.2, 0.3),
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
    p_value: getPanelTextStyle({ p: 10, l: 16 }),
    p_blinds: { ...frame, marginTop: blindGap, paddingVertical: blindGap, gap: blindGap } satisfies ViewStyle,
    p_blindRow: { flexDirection: 'row', justifyContent: 'space-evenly' } satisfies ViewStyle,
    p_blind: blind,
    p_blindSelected: {
      ...blind,
      borderColor: ColorPalette.accents.line,
      backgroundColor: popups.secondary_bg,
    } satisfies ViewStyle,
    p_blindImage: { width: 22, height: 22 } satisfies ViewStyle,
  }
})
