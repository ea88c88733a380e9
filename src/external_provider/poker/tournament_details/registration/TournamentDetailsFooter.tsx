import { Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { toPagePoints, getPageFontSize } from '#poker/core/pageSizes'
import { ResponsiveHeight } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import greenButton from '#poker/customer_build_config/assets/images/game/popups/common_green_button.png'
import { CustomButton } from '#poker/game/popups/CustomButton'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { useTournament } from '../useTournament'
import { getFooterContent } from './footerContent'

type TournamentDetailsFooterProps = {
  /**
   * Whether the registration popup is open. The button is then disabled, because in landscape it stays visible beside
   * the popup.
   */
  isPopupOpen: boolean
  onButtonPress: () => void
}

/** The bar with the button for the player's next step, such as registering. */
export function TournamentDetailsFooter({ isPopupOpen, onButtonPress }: TournamentDetailsFooterProps) {
  const content = getFooterContent(useTournament(PokerEventNames.REFRESH_TOURNAMENT_DETAIL_FOOTER))
  if (!content) return null
  const { button, note } = content
  return (
    <View style={styles.bar}>
      {button === undefined ? (
        <View style={styles.disabled}>
          <Text style={styles.text}>{note}</Text>
        </View>
      ) : (
        <>
          <Text style={[styles.text, styles.note]}>{note}</Text>
          <CustomButton
            useBGImage
            disbleBtn={isPopupOpen}
            buttonImage={greenButton}
            data={{
              buttonText: button,
              callbackMethod: onButtonPress,
              textStyle: { color: text_colors.primary_text },
              // Wide enough for the longest text, "Ticket Available".
              landscapeButtonWidth: 0.2,
              potraitButtonWidth: 0.414666667,
              potraitButtonHeight: 0.0565517,
            }}
          />
        </>
      )}
    </View>
  )
}

const { primary_bg, border_color, disable_btn, text_colors } = ColorPalettesProvider.detail_lobby

const styles = createResponsiveSheet(() => ({
  bar: {
    height: StaticKey.IS_DESKTOP_BROWSER ? toPagePoints(60) : ResponsiveHeight(0.136, 0.096059113),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    paddingHorizontal: '3%',
    gap: toPagePoints(12),
    borderTopWidth: 1,
    borderColor: border_color,
    backgroundColor: primary_bg,
  } satisfies ViewStyle,
  text: {
    fontFamily: CUSTOM_FONT.regular,
    fontSize: getPageFontSize({ p: 8.6, l: 14 }),
    color: text_colors.secondary_text,
  } satisfies TextStyle,
  note: { flexShrink: 1, marginRight: 'auto' } satisfies TextStyle,
  disabled: {
    paddingHorizontal: toPagePoints(20),
    height: ResponsiveHeight(0.085333333, 0.0565517),
    justifyContent: 'center',
    borderRadius: 5,
    backgroundColor: disable_btn,
  } satisfies ViewStyle,
}))
