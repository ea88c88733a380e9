import type { ReactElement } from 'react'
import { FlatList, Text } from 'react-native'
import type { BlindLevelModel } from '#poker/services/table/tournament/blindLevels'
import type { MiniDetailsModel } from '#poker/services/table/tournament/miniDetails'
import { MiniDetailsEntriesRowRenderer, MiniDetailsPrizesRenderer, MiniDetailsTablesRenderer } from './miniDetailsRows'
import { TournamentBlindsRowRenderer } from './TournamentBlindsRowRenderer'
import { TournamentMiniDetailsStyles as styles } from './TournamentMiniDetailsStyles'

/** 0 ranking, 1 prizes, 2 tables, 3 blinds. */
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

/** The rows below the tabs; a tournament may have thousands of players. */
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
      return <Rows rows={props.details} draw={(row) => <MiniDetailsEntriesRowRenderer tdata={row} />} />
    case 1:
      return <Rows rows={props.details} draw={(row) => <MiniDetailsPrizesRenderer tdata={row} />} />
    case 2:
      return (
        <Rows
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
        <Rows
          rows={props.details}
          draw={(row) => <TournamentBlindsRowRenderer tdata={row} currentBlindLevel={currentBlindLevel} />}
        />
      )
  }
}

const Rows = <Row,>({ rows, draw }: { rows: Row[]; draw: (row: Row) => ReactElement }) => (
  <FlatList<Row>
    data={rows}
    bounces={false}
    showsVerticalScrollIndicator={false}
    keyExtractor={(_, index) => `${index}`}
    renderItem={({ item }) => draw(item)}
    style={styles.list}
  />
)
