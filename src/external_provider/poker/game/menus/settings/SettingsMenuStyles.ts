import type { TextStyle, ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { ResponsiveHeight, ResponsiveWidth, getOrientationFontSize } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { tileColumnWidth } from '../../layout/tileSpace'

const { popups, common } = ColorPalettesProvider

export const SettingsMenuStyles = createResponsiveSheet(() => {
  const text: TextStyle = {
    fontFamily: CUSTOM_FONT.regular,
    color: popups.text_colors.primary_text,
    fontSize: getOrientationFontSize({ p: 10.64039199, l: 18.91624125 }),
  }
  const top = ResponsiveHeight(0, 0.0589, 0.0589)
  return {
    p_panel: {
      right: tileColumnWidth(),
      top,
      width: ResponsiveWidth(0.717333333, 0.84),
      maxHeight: StaticKey.SCREEN_DIMENSION.height - top,
      overflow: 'hidden',
      borderWidth: 1,
      borderRightWidth: 0,
      borderColor: popups.border_color,
      borderTopLeftRadius: 16,
      borderBottomLeftRadius: 16,
      backgroundColor: popups.primary_bg,
    } satisfies ViewStyle,
    p_header: {
      height: ResponsiveHeight(0.105, 0.061576355, 0.071),
      alignItems: 'center',
      justifyContent: 'center',
      marginBottom: 4,
      borderBottomWidth: 1,
      borderColor: popups.border_color,
    } satisfies ViewStyle,
    p_headerText: {
      ...text,
      fontSize: getOrientationFontSize({ p: 11.30048999, l: 20 }),
    } satisfies TextStyle,
    p_row: {
      height: Math.max(44, ResponsiveHeight(0.11, 0.0616, 0.075)),
      flexDirection: 'row',
      alignItems: 'center',
      paddingLeft: '7%',
      paddingRight: ResponsiveWidth(0.018666667, 0.045),
    } satisfies ViewStyle,
    p_title: { ...text, flex: 1 } satisfies TextStyle,
    p_disabled: { color: common.text_colors.secondary_text } satisfies TextStyle,
    p_switch: {
      width: ResponsiveWidth(0.09, 0.151668, 0.075),
      height: ResponsiveHeight(0.076, 0.038151108, 0.047),
      // The switch needs a minimum size, because its text doesn't get any smaller in a small window.
      minWidth: 40,
      minHeight: 16,
      justifyContent: 'center',
    } satisfies ViewStyle,
    p_link: {
      minHeight: 44,
      justifyContent: 'center',
      marginTop: 4,
      paddingLeft: '7%',
      borderTopWidth: 1,
      borderColor: popups.border_color,
    } satisfies ViewStyle,
    p_linkText: text,
    p_empty: { ...text, textAlign: 'center', marginVertical: 24 } satisfies TextStyle,
  }
})
