import { createContext, type ReactNode, useContext } from 'react'
import { Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { toPagePoints, getPageFontSize } from '#poker/core/pageSizes'
import { ResponsiveHeight } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'

/** The id of the popup's title, which screen readers use as the popup's name. */
export const PopupTitleId = createContext<string | undefined>(undefined)

/** The background of a popup's content, with an optional title. */
export function PopupSheet({ title, children }: { title?: string; children: ReactNode }) {
  const titleId = useContext(PopupTitleId)
  return (
    <View style={PopupSheetStyle.sheet}>
      {title !== undefined && (
        <View style={PopupSheetStyle.heading}>
          <Text id={titleId} role="heading" style={PopupSheetStyle.title}>
            {title}
          </Text>
        </View>
      )}
      {children}
    </View>
  )
}

const { popups } = ColorPalettesProvider

const PopupSheetStyle = createResponsiveSheet(() => ({
  sheet: {
    width: '100%',
    height: '100%',
    overflow: 'hidden',
    backgroundColor: popups.primary_bg,
    borderColor: popups.border_color,
    borderWidth: 1,
    // On a phone the popup touches the bottom of the screen, so it needs no lower border or corners.
    ...(StaticKey.IS_DESKTOP_BROWSER
      ? { borderRadius: 8 }
      : { borderBottomWidth: 0, borderTopLeftRadius: 16, borderTopRightRadius: 16 }),
  } as ViewStyle,
  heading: {
    width: '100%',
    height: StaticKey.IS_DESKTOP_BROWSER ? toPagePoints(44) : ResponsiveHeight(0.105, 0.061576355),
    alignItems: 'center',
    justifyContent: 'center',
  } as ViewStyle,
  title: {
    fontFamily: CUSTOM_FONT.regular,
    color: popups.text_colors.primary_text,
    fontSize: getPageFontSize({ p: 13.30048999, l: 22 }),
  } as TextStyle,
}))
