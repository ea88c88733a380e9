import { memo } from 'react'
import { Text, View } from 'react-native'
import { formatKLCValue } from '#poker/core/amounts'
import { StaticKey } from '#poker/core/StaticKey'
import type { PrizeRow } from '#poker/services/tournament/prizes'
import { getColumnWidth } from './ListHeading'
import { TournamentInfoSubTabsStyles as styles } from './TournamentInfoSubTabsStyles'

const LONG_PRIZE_LENGTH = 11

/** A row with a prize and its winner. Rendered again only when one of its texts changes. */
export const TournamentPrizesRowRenderer = memo(function TournamentPrizesRowRenderer(row: PrizeRow) {
  const { rank, visible, value, percentage, percentageTextColor } = row
  return (
    <View style={[styles.row, visible === StaticKey.PROFILE_INFO_DATA?.username && styles.ownRow]}>
      <Text style={[styles.cell, getColumnWidth('prizes', 0)]}>{rank}</Text>
      <Text numberOfLines={1} style={[styles.cell, getColumnWidth('prizes', 1)]}>
        {visible}
      </Text>
      <View style={[styles.prize, getColumnWidth('prizes', 2)]}>
        <Text style={[styles.cell, value.length > LONG_PRIZE_LENGTH && styles.longPrize]}>{formatKLCValue(value)}</Text>
        {percentage !== '' && (
          <View style={[styles.share, { backgroundColor: percentageTextColor }]}>
            <Text style={styles.shareText}>{percentage}</Text>
          </View>
        )}
      </View>
    </View>
  )
})
