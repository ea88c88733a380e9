import { Text, View } from 'react-native'
import type { NumberLike } from '#poker/core/toNumber'
import { STATISTICS_TXT } from './STATISTICS_TXT'
import { getShowdownShares } from './statisticItems'
import { InfoButton } from './InfoButton'
import { StatisticsPopupStyles as styles } from './StatisticsPopupStyles'

type Showdowns = { wtsd: NumberLike; wsd: NumberLike }

/** How often a player goes to showdown, and how often they win there. */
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
  const { shown, won } = getShowdownShares(wtsd, wsd)
  return (
    <View style={styles.track}>
      <View style={[styles.fill, styles.shownFill, { width: `${shown}%` }]} />
      <View style={[styles.fill, styles.wonFill, { width: `${won}%` }]} />
    </View>
  )
}
