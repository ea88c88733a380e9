import type { ReactElement } from 'react'
import { FlatList, Text } from 'react-native'
import type { BlindLevelModel } from '#poker/services/table/tournament/blindLevels'
import type { MiniDetailsModel } from '#poker/services/table/tournament/miniDetails'
import { MiniDetailsEntriesRowRenderer, MiniDetailsPrizesRenderer, MiniDetailsTablesRenderer } from './miniDetailsRows'
import { TournamentBlindsRowRenderer } from './TournamentBlindsRowRenderer'
import { TournamentMiniDetailsStyles as styles } from './TournamentMiniDetailsStyles'

/** One of the tournament's lists: 0 for the ranking, 1 for prizes, 2 for tables, 3 for blind levels. */
export type DetailsList =
  | { detailsKey: 0; details: MiniDetailsModel['players'] }
  | { detailsKey: 1; details: MiniDetailsModel['prizes'] }
  | { detailsKey: 2; details: MiniDetailsModel['tables'] }
  | { detailsKey: 3; details: BlindLevelModel[] }

type TournamentRecyclerComponentProps = DetailsList & {
  onTablePress: (boardId: string) => void
  currentBlindLevel: unknown
  multiDayTour?: unknown
  tournamentDesc?: string
}

/** The rows of the selected list. They are virtualised, because a tournament can have thousands of players. */
export function TournamentRecyclerComponent(props: TournamentRecyclerComponentProps) {
  const { onTablePress, currentBlindLevel } = props
  if (props.detailsKey === 1 && props.details.length === 0) {
    const isMultiDay = Number(props.multiDayTour) === 1 || Number(props.multiDayTour) === 2
    return (
      <Text style={styles.sentence}>
        {isMultiDay
          ? props.tournamentDesc
          : 'Prize will be distributed at end of the tourney based on the players stacks'}
      </Text>
    )
  }
  switch (props.detailsKey) {
    case 0:
      return <VirtualisedRows rows={props.details} draw={(row) => <MiniDetailsEntriesRowRenderer tdata={row} />} />
    case 1:
      return <VirtualisedRows rows={props.details} draw={(row) => <MiniDetailsPrizesRenderer tdata={row} />} />
    case 2:
      return (
        <VirtualisedRows
          rows={props.details}
          draw={(row) => (
            <MiniDetailsTablesRenderer
              tdata={row}
              onTablePress={(tableId) => onTablePress(`${row.tournamentId}T${tableId}`)}
            />
          )}
        />
      )
    case 3:
      return (
        <VirtualisedRows
          rows={props.details}
          draw={(row) => <TournamentBlindsRowRenderer tdata={row} currentBlindLevel={currentBlindLevel} />}
        />
      )
  }
}

const VirtualisedRows = <Row,>({ rows, draw }: { rows: Row[]; draw: (row: Row) => ReactElement }) => (
  <FlatList<Row>
    data={rows}
    bounces={false}
    showsVerticalScrollIndicator={false}
    keyExtractor={(_, index) => `${index}`}
    renderItem={({ item }) => draw(item)}
    style={styles.list}
  />
)
