import { Text, View } from 'react-native'
import type { Num } from '#poker/core/num'
import { STATISTICS_TXT } from './STATISTICS_TXT'
import { showdownShares } from './figures'
import { InfoButton } from './InfoButton'
import { StatisticsPopupStyles as styles } from './StatisticsPopupStyles'

type Showdowns = { wtsd: Num; wsd: Num }

/** How often a player shows his hand, and how often it wins then. */
export const StatisticsMidContainer = ({
  wtsd,
  wsd,
  handleInfo,
}: Showdowns & { handleInfo: (message: string) => void }) => (
  <View style={styles.showdown}>
    <View>
      <Text style={styles.showdownValue}>{`${wtsd}%`}</Text>
      <InfoButton
        title={STATISTICS_TXT.wtsd.title}
        titleStyle={styles.shownText}
        onPress={() => handleInfo(STATISTICS_TXT.wtsd.value)}
      />
    </View>
    <ProgressBar wtsd={wtsd} wsd={wsd} />
    <View>
      <Text style={styles.showdownValue}>{`${wsd}%`}</Text>
      <InfoButton
        title={STATISTICS_TXT.wsd.title}
        titleStyle={styles.wonText}
        onPress={() => handleInfo(STATISTICS_TXT.wsd.value)}
      />
    </View>
  </View>
)

function ProgressBar({ wtsd, wsd }: Showdowns) {
  const { shown, won } = showdownShares(wtsd, wsd)
  return (
    <View style={styles.track}>
      <View style={[styles.fill, styles.shownFill, { width: `${shown}%` }]} />
      <View style={[styles.fill, styles.wonFill, { width: `${won}%` }]} />
    </View>
  )
}
