import { Text, View } from 'react-native'
import { formatKLCValue } from '#poker/core/amounts'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { PrizeRow } from '#poker/services/tournament/prizes'
import { TourStatus } from '#poker/services/tournament/status'
import { useTournament } from '../useTournament'
import { ListHeading } from './ListHeading'
import { RecyclerComponent } from './RecyclerComponent'
import { TournamentInfoSubTabsStyles as styles } from './TournamentInfoSubTabsStyles'
import { TournamentPrizesRowRenderer } from './TournamentPrizesRowRenderer'

/** What is paid, and who has won it. */
export function TournamentPrizes({ position }: { position: number }) {
  const details = useTournament(`${PokerEventNames.TOURNAMENT_INFO_UPDATE}_${position}`)
  const { prizes, tournamentPrize, placesPaid, timerTournament, tournmentStatus, tournamentDesc } = details
  // A timer tournament pays by the final stacks: its winners are counted when it is over.
  const isTimerOver = timerTournament === 1 && tournmentStatus === TourStatus.FINISHED
  const notice = prizes.length ? typeof prizes[0] === 'string' && prizes[1] : tournamentDesc
  return (
    <View style={styles.page}>
      <View style={styles.totals}>
        <View style={styles.total}>
          <Text style={styles.totalHeading}>Total Prize</Text>
          <Text style={[styles.totalValue, styles.money]}>{formatKLCValue(tournamentPrize)}</Text>
        </View>
        <View style={styles.total}>
          <Text style={styles.totalHeading}>Winner(s)</Text>
          <Text style={styles.totalValue}>{isTimerOver ? prizes.length : placesPaid}</Text>
        </View>
      </View>
      <ListHeading of="prizes" />
      {typeof notice === 'string' ? (
        <Text style={styles.noData}>{notice}</Text>
      ) : (
        <RecyclerComponent
          details={prizes as PrizeRow[]}
          keyOf={(_, place) => `${place}`}
          drawRow={(row) => <TournamentPrizesRowRenderer tdata={row} />}
        />
      )}
    </View>
  )
}
