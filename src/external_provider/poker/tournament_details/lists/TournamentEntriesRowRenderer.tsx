import { memo } from 'react'
import { Text, View } from 'react-native'
import { formatKLCValue } from '#poker/core/amounts'
import { StaticKey } from '#poker/core/StaticKey'
import type { EntryRow } from '#poker/services/tournament/entries'
import { getColumnWidth } from './ListHeading'
import { TournamentInfoSubTabsStyles as styles } from './TournamentInfoSubTabsStyles'

/** A player's row, which is grey after elimination. Rendered again only when one of its texts changes. */
export const TournamentEntriesRowRenderer = memo(function TournamentEntriesRowRenderer({
  rank,
  userName,
  amount,
  bountyCount,
  showBounty,
}: EntryRow & { showBounty: boolean }) {
  const list = showBounty ? 'bountyEntries' : 'entries'
  const cells = [rank, userName, formatKLCValue(amount), ...(showBounty ? [bountyCount] : [])]
  return (
    <View style={[styles.row, userName === StaticKey.PROFILE_INFO_DATA?.username && styles.ownRow]}>
      {cells.map((cell, column) => (
        <Text
          key={column}
          numberOfLines={1}
          style={[styles.cell, amount === 0 && styles.eliminated, getColumnWidth(list, column)]}
        >
          {cell}
        </Text>
      ))}
    </View>
  )
})
