import { FlatList, Text } from 'react-native'
import type { BlindLevelModel } from '#poker/services/table/tournament/blindLevels'
import type { MiniDetailsModel } from '#poker/services/table/tournament/miniDetails'
import { MiniDetailsEntriesRowRenderer, MiniDetailsPrizesRenderer, MiniDetailsTablesRenderer } from './miniDetailsRows'
import { TournamentBlindsRowRenderer } from './TournamentBlindsRowRenderer'
import { TournamentMiniDetailsStyles as styles } from './TournamentMiniDetailsStyles'

type Player = MiniDetailsModel['players'][number]
type Prize = MiniDetailsModel['prizes'][number]
type Table = MiniDetailsModel['tables'][number]
type Row = Player | Prize | Table | BlindLevelModel

type TournamentRecyclerComponentProps = {
  /** 0 ranking, 1 prizes, 2 tables, 3 blinds. */
  detailsKey: number
  details?: Row[]
  onTablePress: (boardId: string) => void
  currentBlindLevel: unknown
  multiDayTour?: unknown
  tournamentDesc?: string
}

const PRIZES = 1

/** The rows below the tabs; a tournament may have thousands of players. */
export function TournamentRecyclerComponent(props: TournamentRecyclerComponentProps) {
  const { detailsKey, details = [], onTablePress, currentBlindLevel } = props
  if (detailsKey === PRIZES && details.length === 0) {
    const isMultiDay = Number(props.multiDayTour) === 1 || Number(props.multiDayTour) === 2
    return (
      <Text style={styles.sentence}>
        {isMultiDay
          ? props.tournamentDesc
          : 'Prize will be distributed at end of the tourney based on the players stacks'}
      </Text>
    )
  }
  const drawRow = (row: Row) => {
    if ('blind' in row) return <TournamentBlindsRowRenderer tdata={row} currentBlindLevel={currentBlindLevel} />
    if ('tableId' in row)
      return (
        <MiniDetailsTablesRenderer
          tdata={row}
          onTablePress={(tableId) => onTablePress(`${row.tournamentId}T${tableId}`)}
        />
      )
    return 'userName' in row ? <MiniDetailsEntriesRowRenderer tdata={row} /> : <MiniDetailsPrizesRenderer tdata={row} />
  }
  return (
    <FlatList<Row>
      key={detailsKey}
      data={details}
      bounces={false}
      showsVerticalScrollIndicator={false}
      keyExtractor={(_, index) => `${index}`}
      renderItem={({ item }) => drawRow(item)}
      style={styles.list}
    />
  )
}
