import { Text, View } from 'react-native'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { useTournament } from '../useTournament'
import { ListHeading } from './ListHeading'
import { RecyclerComponent } from './RecyclerComponent'
import { TournamentInfoSubTabsStyles as styles } from './TournamentInfoSubTabsStyles'
import { TournamentTablesRowRenderer } from './TournamentTablesRowRenderer'

type TournamentTablesProps = { position: number; onTablePressed: (tableId: number) => void }

/** The tournament's tables. A tap on a row opens the table for watching. */
export function TournamentTables({ position, onTablePressed }: TournamentTablesProps) {
  const { tables } = useTournament(`${PokerEventNames.TOURNAMENT_INFO_UPDATE}_${position}`)
  if (typeof tables === 'string')
    return <Text style={styles.noData}>Table information will be available after tournament begins</Text>
  return (
    <View style={styles.page}>
      <ListHeading list="tables" />
      <RecyclerComponent
        details={tables}
        getKey={({ tableId }) => `${tableId}`}
        renderRow={(row) => <TournamentTablesRowRenderer {...row} onTablePressed={onTablePressed} />}
      />
    </View>
  )
}
