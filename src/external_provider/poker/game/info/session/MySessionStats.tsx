import { Text, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import flopsGauge from '#poker/customer_build_config/animations/FlopsSeenGaugeAnimation.json'
import wonGauge from '#poker/customer_build_config/animations/HandsWonGaugeAnimation.json'
import type { LottieDocument } from '#platform/lottie.types'
import { CustomLottie } from '#shared/views/CustomLottie'
import type { GameStats } from '#poker/services/protocol/account'
import { GameStatsPopupsStyle as styles } from './GameStatsPopupsStyle'
import { getGauges, formatTotal } from './sessionStatistics'

const { popups } = ColorPalettesProvider
const { secondary_text, balance_text } = popups.text_colors

/** The player's statistics for the current session at the table. */
export function MySessionStats({ stats, lobbyId }: { stats: GameStats; lobbyId: number }) {
  const { won, flops } = getGauges(stats)
  const totals = [
    ['Total buy-in', stats.totalBuyIn],
    ['Total bet', stats.totalBet],
    ['Profit', stats.profit],
  ] as const
  return (
    <View style={styles.session}>
      <Text role="heading" style={styles.sessionTitle}>
        My Session Stats
      </Text>
      {!stats.usersProfitLossList ? (
        <Text style={styles.note}>Your session statistics will be available after your first hand</Text>
      ) : (
        <>
          <View style={styles.columns}>
            <View style={styles.half}>
              <Gauge animation={wonGauge} {...won} />
              <Legend colour={popups.error_bg} text={`Hands Won (${won.current})`} />
              <Legend colour={secondary_text} text={`Hands Played (${flops.total})`} />
            </View>
            <View style={styles.half}>
              <Gauge animation={flopsGauge} {...flops} />
              <Legend colour={balance_text} text={`Flops Seen (${flops.current})`} />
              <Legend colour={secondary_text} text={`Hands Played (${flops.total})`} />
            </View>
          </View>
          <View style={styles.columns}>
            {totals.map(([label, amount]) => (
              <View key={label} style={styles.third}>
                <Text numberOfLines={1} adjustsFontSizeToFit style={[styles.rowText, styles.money]}>
                  {formatTotal(amount, lobbyId)}
                </Text>
                <Text style={[styles.rowText, styles.quiet]}>{label}</Text>
              </View>
            ))}
          </View>
        </>
      )}
    </View>
  )
}

type GaugeProps = { animation: LottieDocument; current: number; total: number; text: string }

const Gauge = ({ animation, current, total, text }: GaugeProps) => (
  <View style={styles.gauge}>
    <CustomLottie
      lottieFile={animation}
      lottieStyle={styles.gaugeRing}
      resizeMode="contain"
      currentValue={current}
      totalValue={total}
      partialComplete
      duration={0.5}
    >
      <Text style={styles.gaugeText}>{text}</Text>
    </CustomLottie>
  </View>
)

const Legend = ({ colour, text }: { colour: string; text: string }) => (
  <View style={styles.legend}>
    <View style={[styles.legendMark, { backgroundColor: colour }]} />
    <Text style={styles.legendText}>{text}</Text>
  </View>
)
