import { memo } from 'react'
import { Text, View } from 'react-native'
import { formatKLCValue } from '#poker/core/amounts'
import { StaticKey } from '#poker/core/StaticKey'
import type { PrizeRow } from '#poker/services/tournament/prizes'
import { columnOf } from './ListHeading'
import { TournamentInfoSubTabsStyles as styles } from './TournamentInfoSubTabsStyles'

const LONG_PRIZE = 11

/** Drawn again only when something in it reads differently. */
export const TournamentPrizesRowRenderer = memo(function TournamentPrizesRowRenderer(row: PrizeRow) {
  const { rank, visible, value, percentage, percentageTextColor } = row
  return (
    <View style={[styles.row, visible === StaticKey.PROFILE_INFO_DATA?.username && styles.ownRow]}>
      <Text style={[styles.cell, columnOf('prizes', 0)]}>{rank}</Text>
      <Text numberOfLines={1} style={[styles.cell, columnOf('prizes', 1)]}>
        {visible}
      </Text>
      <View style={[styles.prize, columnOf('prizes', 2)]}>
        <Text style={[styles.cell, value.length > LONG_PRIZE && styles.longPrize]}>{formatKLCValue(value)}</Text>
        {percentage !== '' && (
          <View style={[styles.share, { backgroundColor: percentageTextColor }]}>
            <Text style={styles.shareText}>{percentage}</Text>
          </View>
        )}
      </View>
    </View>
  )
})
