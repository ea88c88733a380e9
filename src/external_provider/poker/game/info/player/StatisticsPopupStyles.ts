import type { ImageStyle, TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { getPanelTextStyle } from '#poker/core/getPanelTextStyle'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'

const { popups, common } = ColorPalettesProvider
const { primary_text, secondary_text, balance_text } = popups.text_colors

const createStyle = <Style extends ViewStyle | TextStyle | ImageStyle>(style: Style) => style

export const StatisticsPopupStyles = createResponsiveSheet(() => ({
  banner: createStyle<ViewStyle>({
    width: '92%',
    height: ResponsiveHeight(0.16, 0.08, 0.1),
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingLeft: 16,
    borderRadius: 12,
    backgroundColor: popups.secondary_bg,
  }),
  avatar: createStyle<ViewStyle>({ width: 50, height: 50, borderRadius: 25, borderWidth: 3, overflow: 'hidden' }),
  avatarImage: createStyle<ViewStyle>({ width: '100%', height: '100%' }),
  texts: createStyle<ViewStyle>({ flex: 1, marginRight: 8 }),
  name: getPanelTextStyle({ p: 10.22142656, l: 15 }),
  stack: createStyle<TextStyle>({
    ...getPanelTextStyle({ p: 8.944579518, l: 15 }, balance_text),
    fontFamily: CUSTOM_FONT.bold,
  }),
  bigBlinds: createStyle<TextStyle>({ color: secondary_text, fontFamily: CUSTOM_FONT.regular }),

  body: createStyle<ViewStyle>({ flex: 1, width: '100%' }),
  tabs: createStyle<ViewStyle>({
    width: '92%',
    height: ResponsiveHeight(0.09, 0.045418719, 0.055),
    alignSelf: 'center',
    marginVertical: 8,
  }),
  figures: createStyle<ViewStyle>({
    flex: 1,
    width: StaticKey.IS_DESKTOP_BROWSER ? '98%' : '92%',
    alignSelf: 'center',
  }),

  dial: createStyle<ViewStyle>({ flex: 1, alignItems: 'center', justifyContent: 'center' }),
  ring: createStyle<ViewStyle>({ width: 58, height: 58 }),
  figure: createStyle<TextStyle>({ ...getPanelTextStyle({ p: 9.4, l: 13 }), maxWidth: 42, textAlign: 'center' }),
  info: createStyle<ViewStyle>({ flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 3 }),
  infoTitle: getPanelTextStyle({ p: 7.6, l: 11 }),
  infoIcon: createStyle<ViewStyle>({ width: 12, height: 12 }),

  showdown: createStyle<ViewStyle>({
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 8,
    paddingVertical: 6,
  }),
  showdownValue: createStyle<TextStyle>({ ...getPanelTextStyle({ p: 7.667732479, l: 13 }), textAlign: 'center' }),
  shownText: createStyle<TextStyle>({ color: popups.error_bg }),
  wonText: createStyle<TextStyle>({ color: balance_text }),
  track: createStyle<ViewStyle>({
    width: '56%',
    height: 7,
    borderRadius: 4,
    overflow: 'hidden',
    backgroundColor: popups.border_color,
  }),
  fill: createStyle<ViewStyle>({ position: 'absolute', height: '100%', borderRadius: 4 }),
  shownFill: createStyle<ViewStyle>({ backgroundColor: popups.error_bg }),
  wonFill: createStyle<ViewStyle>({ backgroundColor: common.text_colors.balance_text }),

  tipLayer: createStyle<ViewStyle>({
    position: 'absolute',
    width: '100%',
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
  }),
  tip: createStyle<ViewStyle>({
    width: '98%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderRadius: 10,
    backgroundColor: primary_text,
  }),
  /** On a small screen, the explanation is above the statistics. It would otherwise cover the statistic's name. */
  tipAbove: createStyle<ViewStyle>({ position: 'absolute', bottom: '100%' }),
  tipIcon: createStyle<ViewStyle>({ width: 24, height: 24 }),
  tipText: createStyle<TextStyle>({ ...getPanelTextStyle({ p: 9, l: 13 }, common.shadow_colors.shadow), flex: 1 }),

  career: createStyle<ViewStyle>({
    flexDirection: 'row',
    flexWrap: 'wrap',
    marginTop: 8,
    paddingVertical: 8,
    borderRadius: 12,
    backgroundColor: popups.secondary_bg,
  }),
  careerCell: createStyle<ViewStyle>({ width: '50%', alignItems: 'center', paddingVertical: 8 }),
  careerValue: createStyle<TextStyle>({ ...getPanelTextStyle({ p: 14.637, l: 20 }), fontFamily: CUSTOM_FONT.bold }),
  careerCaption: getPanelTextStyle({ p: 7.989, l: 11 }, secondary_text),

  notes: createStyle<ViewStyle>({
    width: '92%',
    alignSelf: 'center',
    marginVertical: 10,
    borderRadius: 12,
    backgroundColor: popups.secondary_bg,
  }),
  editor: createStyle<ViewStyle>({
    flexDirection: 'row',
    alignItems: 'center',
    height: ResponsiveHeight(0.24, 0.125, 0.13),
    padding: 8,
    gap: 8,
    borderRadius: 12,
    backgroundColor: popups.secondary_bg,
  }),
  noteText: createStyle<TextStyle>({
    ...getPanelTextStyle({ p: 8.6, l: 12 }),
    flex: 1,
    height: '100%',
    padding: 8,
    lineHeight: 20,
    textAlignVertical: 'top',
    borderRadius: 6,
    borderWidth: 1,
    borderColor: popups.border_color,
    backgroundColor: popups.input_bg,
  }),
  noteButtons: createStyle<ViewStyle>({ height: '100%', justifyContent: 'space-between' }),
  swatches: createStyle<ViewStyle>({
    flexDirection: 'row',
    alignSelf: 'center',
    justifyContent: 'space-evenly',
    paddingBottom: 8,
    width: ResponsiveWidth(0.4, 0.914666667, 0.46),
    maxWidth: '100%',
  }),
  swatch: createStyle<ViewStyle>({
    width: 30,
    height: 30,
    padding: 2,
    borderRadius: 6,
    borderWidth: 2,
    borderColor: 'transparent',
  }),
  swatchChosen: createStyle<ViewStyle>({ borderColor: primary_text }),
  swatchFill: createStyle<ViewStyle>({ flex: 1, borderRadius: 4 }),
}))
