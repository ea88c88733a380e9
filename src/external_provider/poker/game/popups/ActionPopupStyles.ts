import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { toScreenPoints, getReadableFontSize, ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'

const { popups } = ColorPalettesProvider
const { primary_text } = popups.text_colors
const centred: ViewStyle = { alignItems: 'center', justifyContent: 'center' }

export const ActionPopupStyles = createResponsiveSheet(() => {
  const box: ViewStyle = {
    width: '95%',
    overflow: 'hidden',
    borderRadius: ResponsiveHeight(0.019971469, 0.019971469),
    borderWidth: Math.max(1, ResponsiveHeight(0.000713267, 0.000713267)),
    backgroundColor: popups.secondary_bg,
  }
  const heading: ViewStyle = { width: '100%', height: ResponsiveHeight(0.071326676, 0.061326676), ...centred }
  const text: TextStyle = { fontFamily: CUSTOM_FONT.regular, color: primary_text, textAlign: 'center' }
  return {
    p_tint: { position: 'absolute', width: '100%', height: '100%', backgroundColor: popups.opacity_bg, ...centred },
    p_box: { ...box, height: ResponsiveHeight(0, 0.256256158), borderColor: popups.border_color },
    l_box: { ...box, width: toScreenPoints(420), borderColor: popups.highlight },
    d_box: {
      ...box,
      width: ResponsiveWidth(0.390625, 0.95),
      minWidth: 340,
      height: ResponsiveHeight(0.37037037, 0.256256158),
      minHeight: 190,
      borderRadius: 8,
      backgroundColor: popups.primary_bg,
      borderColor: popups.border_color,
    },
    p_heading: { ...heading, backgroundColor: popups.header_bg },
    l_heading: { ...heading, height: toScreenPoints(48) },
    p_headingText: {
      fontFamily: CUSTOM_FONT.bold,
      color: primary_text,
      fontSize: getReadableFontSize(13.30048999),
    },
    l_headingText: { fontFamily: CUSTOM_FONT.bold, color: primary_text, fontSize: getReadableFontSize(20) },
    p_close: { position: 'absolute', right: 0, width: '12%', height: '100%', ...centred },
    p_closeIcon: { width: '40%', height: '40%' },
    p_body: { flex: 1, alignItems: 'center', justifyContent: 'space-evenly' },
    // In landscape the height depends on the content.
    l_body: { alignItems: 'center', gap: toScreenPoints(20), paddingVertical: toScreenPoints(16) },
    d_body: { flex: 1, alignItems: 'center', justifyContent: 'space-evenly' },
    p_textArea: { width: '90%', height: '50%', ...centred },
    d_textArea: { width: '92%', height: '50%', ...centred },
    l_textArea: { width: '90%', ...centred },
    p_text: { ...text, fontSize: getReadableFontSize(11.310342993) },
    l_text: { ...text, fontSize: getReadableFontSize(17) },
    p_amount: { ...text, marginTop: 4, fontSize: getReadableFontSize(11.310342993) },
    l_amount: { ...text, marginTop: 4, fontSize: getReadableFontSize(14) },
    p_buttons: { width: '100%', height: '40%', flexDirection: 'row', ...centred, justifyContent: 'space-evenly' },
    l_buttons: { width: '100%', flexDirection: 'row', justifyContent: 'space-evenly' },
    d_buttons: { width: '100%', height: '40%', flexDirection: 'row', ...centred, justifyContent: 'space-evenly' },
  } satisfies Record<string, ViewStyle | TextStyle>
})
