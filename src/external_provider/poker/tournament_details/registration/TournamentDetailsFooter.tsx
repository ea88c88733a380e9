import { Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { pagePoints, pageTextSize } from '#poker/core/pageSizes'
import { ResponsiveHeight } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import greenButton from '#poker/customer_build_config/assets/images/game/popups/common_green_button.png'
import { CustomButton } from '#poker/game/popups/CustomButton'
import { responsiveSheet } from '#shared/responsiveSheet'
import { useTournament } from '../useTournament'
import { footerContent } from './footerContent'

type TournamentDetailsFooterProps = {
  /** The question lies open. On its side a phone shows this button beside it. */
  isAsked: boolean
  onButtonPress: () => void
}

/** What the player can do about this tournament now. */
export function TournamentDetailsFooter({ isAsked, onButtonPress }: TournamentDetailsFooterProps) {
  const content = footerContent(useTournament(PokerEventNames.REFRESH_TOURNAMENT_DETAIL_FOOTER))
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
            disbleBtn={isAsked}
            buttonImage={greenButton}
            data={{
              buttonText: button,
              callbackMethod: onButtonPress,
              textStyle: { color: text_colors.primary_text },
              // "Ticket Available" is the longest.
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

const styles = responsiveSheet(() => ({
  bar: {
    height: StaticKey.IS_DESKTOP_BROWSER ? pagePoints(60) : ResponsiveHeight(0.136, 0.096059113),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    paddingHorizontal: '3%',
    gap: pagePoints(12),
    borderTopWidth: 1,
    borderColor: border_color,
    backgroundColor: primary_bg,
  } satisfies ViewStyle,
  text: {
    fontFamily: CUSTOM_FONT.regular,
    fontSize: pageTextSize({ p: 8.6, l: 14 }),
    color: text_colors.secondary_text,
  } satisfies TextStyle,
  note: { flexShrink: 1, marginRight: 'auto' } satisfies TextStyle,
  disabled: {
    paddingHorizontal: pagePoints(20),
    height: ResponsiveHeight(0.085333333, 0.0565517),
    justifyContent: 'center',
    borderRadius: 5,
    backgroundColor: disable_btn,
  } satisfies ViewStyle,
}))
