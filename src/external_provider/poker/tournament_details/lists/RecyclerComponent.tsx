import type { ReactElement } from 'react'
import { FlatList } from 'react-native'
import { num } from '#poker/core/num'
import { TournamentInfoSubTabsStyles as styles } from './TournamentInfoSubTabsStyles'

type RecyclerComponentProps<Row> = {
  details: Row[]
  keyOf: (row: Row, place: number) => string
  drawRow: (row: Row) => ReactElement
}

/** All rows are equally high: to measure them would take longer than to draw them. */
function placeOf(_rows: unknown, index: number) {
  const length = styles.row.height + num(styles.row.marginTop)
  return { length, offset: index * length, index }
}

/** A tournament may have thousands of players: only the rows near the screen exist. */
export const RecyclerComponent = <Row,>({ details, keyOf, drawRow }: RecyclerComponentProps<Row>) => (
  <FlatList
    data={details}
    bounces={false}
    showsVerticalScrollIndicator={false}
    initialNumToRender={20}
    windowSize={7}
    getItemLayout={placeOf}
    // A row rests while it says the same: turned with the phone, it is another one.
    keyExtractor={(row, place) => `${keyOf(row, place)} ${styles.row.height}`}
    renderItem={({ item }) => drawRow(item)}
  />
)
