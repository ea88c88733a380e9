import { Text, View } from 'react-native'
import { formatKLCValue } from '#poker/core/amounts'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { useTournament } from '../useTournament'
import { ListHeading } from './ListHeading'
import { RecyclerComponent } from './RecyclerComponent'
import { TournamentInfoSubTabsStyles as styles } from './TournamentInfoSubTabsStyles'
import { TournamentPrizesRowRenderer } from './TournamentPrizesRowRenderer'

/** The prizes and their winners. */
export function TournamentPrizes({ position }: { position: number }) {
  const details = useTournament(`${PokerEventNames.TOURNAMENT_INFO_UPDATE}_${position}`)
  const {
    prizes: { rows, notice },
    tournamentPrize,
    placesPaid,
    timerTournament,
    tournmentStatus,
    tournamentDesc,
  } = details
  // A timer tournament pays by the final stacks, so the number of winners is known only at the end.
  const isTimerOver = timerTournament === 1 && tournmentStatus === TournamentStatusCode.FINISHED
  const noPrizesText = notice ?? (rows.length ? undefined : tournamentDesc)
  return (
    <View style={styles.page}>
      <View style={styles.totals}>
        <View style={styles.total}>
          <Text style={styles.totalHeading}>Total Prize</Text>
          <Text style={[styles.totalValue, styles.money]}>{formatKLCValue(tournamentPrize)}</Text>
        </View>
        <View style={styles.total}>
          <Text style={styles.totalHeading}>{StaticKey.LOCALE_DATA.LOBBY_TXT.tournamentTableList.winners_text}</Text>
          <Text style={styles.totalValue}>{isTimerOver ? rows.length : placesPaid}</Text>
        </View>
      </View>
      <ListHeading list="prizes" />
      {noPrizesText !== undefined ? (
        <Text style={styles.noData}>{noPrizesText}</Text>
      ) : (
        <RecyclerComponent
          details={rows}
          getKey={(_, index) => `${index}`}
          renderRow={(row) => <TournamentPrizesRowRenderer {...row} />}
        />
      )}
    </View>
  )
}
