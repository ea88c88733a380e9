import { StyleSheet, View } from 'react-native'
import { formatMoney } from '#poker/core/amounts'
import { toNumber } from '#poker/core/toNumber'
import WinnerCupAnimation from '#poker/customer_build_config/animations/WinnerCupAnimation.json'
import { CustomLottie } from '#shared/views/CustomLottie'
import { PopupButton } from '../PopupButton'
import { PopupSheet } from '../PopupSheet'
import { PopupText } from '../PopupText'
import { hasWonPrize, getOrdinalSuffix, type TournamentResult, getResultText } from './resultTexts'

/** Shows the player's final result in a tournament. */
export function ResultPopup({
  result,
  onOkButtonPressed,
}: {
  result: TournamentResult
  onOkButtonPressed: () => void
}) {
  const hasWon = hasWonPrize(result)
  const rank = toNumber(result.rank)
  return (
    <PopupSheet title="Tournament Result">
      <View style={styles.body}>
        <View style={[styles.cup, !hasWon && styles.missed]}>
          <CustomLottie lottieFile={WinnerCupAnimation} autoplay={hasWon} resizeMode="contain" />
        </View>
        {hasWon ? (
          <PopupText isBold size={{ p: 15.96058799, l: 22.5 }}>{`${rank}${getOrdinalSuffix(rank)}  Rank`}</PopupText>
        ) : (
          <PopupText size={{ p: 11.97044099, l: 16 }}>Better Luck Next Time!</PopupText>
        )}
        <View style={styles.texts}>
          <PopupText colour="secondary">{getResultText(result)}</PopupText>
          {toNumber(result.prizeAmount) > 0 && (
            <PopupText isBold colour="money" size={{ p: 12, l: 18 }}>
              {formatMoney(result.prizeAmount)}
            </PopupText>
          )}
          <PopupText colour="secondary" size={{ p: 9.5, l: 17 }}>
            Thank you for playing!
          </PopupText>
        </View>
        <PopupButton text="Exit Table" onPress={onOkButtonPressed} />
      </View>
    </PopupSheet>
  )
}

const styles = StyleSheet.create({
  body: { flex: 1, alignItems: 'center', justifyContent: 'space-evenly', paddingBottom: 8 },
  cup: { width: '25%', height: '30%' },
  missed: { opacity: 0.28 },
  texts: { alignItems: 'center', gap: 4 },
})
