import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalette } from '#poker/core/ColorPalette'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { getReadableFontSize, ResponsiveHeight, ResponsiveWidth, pickByOrientation } from '#poker/core/responsive'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { PURPLE_OUTLINE } from '../../popups/popupColours'

const { popups } = ColorPalettesProvider

export const TableThemePopupStyles = createResponsiveSheet(() => {
  const tabText: TextStyle = {
    fontFamily: CUSTOM_FONT.regular,
    fontSize: getReadableFontSize(pickByOrientation({ p: 8.645318494, l: 15 })),
    color: popups.text_colors.secondary_text,
  }
  const indicator: ViewStyle = { position: 'absolute', left: 0, bottom: 0, backgroundColor: popups.highlight }
  return {
    p_tabs: {
      width: '94%',
      height: ResponsiveHeight(0.1, 0.041871921, 0.06),
      alignSelf: 'center',
      flexDirection: 'row',
      borderRadius: 7,
      backgroundColor: popups.secondary_bg,
    } satisfies ViewStyle,
    p_indicator: {
      ...indicator,
      height: '100%',
      borderRadius: 7,
      borderWidth: 1,
      borderColor: PURPLE_OUTLINE,
    } satisfies ViewStyle,
    l_indicator: { ...indicator, height: 3, backgroundColor: PURPLE_OUTLINE } satisfies ViewStyle,
    p_tab: { flex: 1, alignItems: 'center', justifyContent: 'center' } satisfies ViewStyle,
    p_tabText: tabText,
    p_tabTextActive: { ...tabText, color: popups.text_colors.primary_text } satisfies TextStyle,
    p_images: {
      flex: 1,
      width: '97%',
      alignSelf: 'center',
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-evenly',
    } satisfies ViewStyle,
    d_images: {
      flex: 1,
      width: '97%',
      alignSelf: 'center',
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignContent: 'center',
      justifyContent: 'center',
      gap: 12,
    } satisfies ViewStyle,
    p_tile: {
      width: ResponsiveWidth(0.08, 0.173333333, 0.14),
      height: ResponsiveHeight(0.25, 0.107142857, 0.22),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 7,
      borderWidth: 2,
      borderColor: 'transparent',
    } satisfies ViewStyle,
    p_tileSelected: { borderColor: ColorPalette.accents.line } satisfies ViewStyle,
    p_image: { width: '88%', height: '91%', borderRadius: 4, overflow: 'hidden' } satisfies ViewStyle,
    p_footer: {
      alignItems: 'center',
      paddingVertical: 8,
      borderTopWidth: 1,
      borderColor: popups.border_color,
    } satisfies ViewStyle,
  }
})
