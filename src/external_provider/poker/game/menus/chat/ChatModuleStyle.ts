import { StyleSheet, type TextStyle, type ViewStyle } from 'react-native'
import { ColorPalette } from '#poker/core/ColorPalette'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { getPanelTextStyle } from '#poker/core/getPanelTextStyle'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { noBrowserOutline } from '#poker/core/noBrowserOutline'
import { tileColumnWidth, tileRowHeight } from '../../layout/tileSpace'

const { popups } = ColorPalettesProvider
const { secondary_text, error_text } = popups.text_colors

export const getMenuHeight = () => Math.max(132, ResponsiveHeight(0.142653352, 0.154241645))

export const ChatModuleStyle = createResponsiveSheet(() => {
  const text = getPanelTextStyle({ p: 9.310342993, l: 14.55171109 })
  const bubble: ViewStyle = {
    width: '77.842565598%',
    padding: 8,
    borderRadius: 9,
    backgroundColor: popups.secondary_bg,
  }
  const avatar = ResponsiveHeight(0.11, 0.05, 0.08)
  const panel: ViewStyle = {
    width: ResponsiveWidth(0.5, 0.82),
    height: '100%',
    paddingTop: tileRowHeight(),
    overflow: 'hidden',
    backgroundColor: popups.primary_bg,
  }
  const footer: ViewStyle = { borderTopWidth: 1, borderColor: popups.border_color }
  const footerHead: ViewStyle = {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: '4%',
  }
  return {
    p_panel: {
      ...panel,
      right: tileColumnWidth(),
      borderTopLeftRadius: 26,
      borderTopRightRadius: 26,
    } satisfies ViewStyle,
    d_panel: { ...panel, left: 0, borderRightWidth: 1, borderColor: popups.border_color } satisfies ViewStyle,
    p_loader: { flex: 1 } satisfies ViewStyle,

    p_list: { height: '60.98%', overflow: 'hidden' } satisfies ViewStyle,
    d_list: { height: '70%', overflow: 'hidden' } satisfies ViewStyle,
    /** The list is inverted, so "end" is at the top. */
    p_lines: {
      flexGrow: 1,
      justifyContent: 'flex-end',
      paddingBottom: 16,
      paddingHorizontal: '3%',
    } satisfies ViewStyle,
    p_empty: { ...text, color: secondary_text, textAlign: 'center', marginVertical: 'auto' } satisfies TextStyle,
    p_line: { flexDirection: 'row', justifyContent: 'space-between', paddingBottom: 8 } satisfies ViewStyle,
    p_lineOwn: { flexDirection: 'row-reverse' } satisfies ViewStyle,
    p_avatar: { width: avatar, height: avatar, borderRadius: avatar / 2, overflow: 'hidden' } satisfies ViewStyle,
    p_bubble: bubble,
    p_bubbleOwn: { ...bubble, backgroundColor: popups.row_highlight_bg } satisfies ViewStyle,
    p_head: { flexDirection: 'row', alignItems: 'center', gap: 8 } satisfies ViewStyle,
    p_name: {
      ...getPanelTextStyle({ p: 7.980293994, l: 14.18718094 }, secondary_text),
      flex: 1,
      textAlign: 'right',
    } satisfies TextStyle,
    p_info: {
      width: 18,
      height: 18,
      borderRadius: 9,
      backgroundColor: ColorPalette.accents.tint,
    } satisfies ViewStyle,
    p_message: { ...text, textAlign: 'right', marginVertical: 2 } satisfies TextStyle,
    p_time: { ...getPanelTextStyle({ p: 7.510342993, l: 12 }, secondary_text), textAlign: 'right' } satisfies TextStyle,
    p_timeOwn: { textAlign: 'left' } satisfies TextStyle,

    p_besideMenu: { ...StyleSheet.absoluteFill, zIndex: 10 } satisfies ViewStyle,
    p_menuPlace: { position: 'absolute', right: ResponsiveWidth(0.02, 0.04), zIndex: 20 } satisfies ViewStyle,
    p_menu: {
      width: ResponsiveWidth(0.16, 0.330666667),
      height: getMenuHeight(),
      overflow: 'hidden',
      borderRadius: 10,
      borderWidth: 1,
      borderColor: popups.border_color,
      backgroundColor: popups.tab,
    } satisfies ViewStyle,
    p_menuEntry: { flex: 1, alignItems: 'center', justifyContent: 'center' } satisfies ViewStyle,

    p_footer: { ...footer, height: '39.02%' } satisfies ViewStyle,
    d_footer: { ...footer, height: '30%' } satisfies ViewStyle,
    p_footerHead: { ...footerHead, height: '17%' } satisfies ViewStyle,
    d_footerHead: { ...footerHead, height: '20%' } satisfies ViewStyle,
    p_heading: getPanelTextStyle({ p: 10.64039199, l: 16.55171109 }),
    p_muted: { ...text, color: error_text } satisfies TextStyle,
    p_phraseList: { flex: 1, width: '92.063492063%', alignSelf: 'center' } satisfies ViewStyle,
    p_group: { ...text, color: secondary_text, marginBottom: 8 } satisfies TextStyle,
    p_phrases: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      columnGap: ResponsiveWidth(0.008333333, 0.021333333),
      rowGap: ResponsiveHeight(0.02, 0.009852217),
      paddingBottom: 12,
    } satisfies ViewStyle,
    p_phrase: {
      height: Math.max(36, ResponsiveHeight(0.030788177, 0.030788177)),
      justifyContent: 'center',
      paddingHorizontal: 12,
      borderRadius: 6,
      borderWidth: 1,
      borderColor: popups.border_color,
      backgroundColor: popups.row_bg,
    } satisfies ViewStyle,
    p_faded: { opacity: 0.5 } satisfies ViewStyle,
    p_text: text,

    p_warning: {
      position: 'absolute',
      left: '2.5%',
      top: '4%',
      width: '95%',
      zIndex: 30,
      alignItems: 'center',
      gap: 8,
      padding: 12,
      borderRadius: 12,
      borderWidth: 1,
      borderColor: popups.border_color,
      backgroundColor: popups.tab,
    } satisfies ViewStyle,
    p_warningClose: { position: 'absolute', top: 0, right: 0, padding: 11 } satisfies ViewStyle,
    p_closeImage: { width: 22, height: 22 } satisfies ViewStyle,
    p_reason: {
      ...text,
      ...noBrowserOutline,
      width: '100%',
      height: ResponsiveHeight(0.3, 0.15),
      padding: 8,
      textAlignVertical: 'top',
      borderRadius: 7,
      borderWidth: 1,
      borderColor: popups.border_color,
      backgroundColor: popups.input_bg,
    } satisfies TextStyle,
    p_refusal: { ...getPanelTextStyle({ p: 7.98, l: 12 }, error_text), minHeight: 18 } satisfies TextStyle,
  }
})
