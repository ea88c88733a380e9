import type { ReactElement } from 'react'
import { FlatList } from 'react-native'

type RecyclerComponentProps<Row> = {
  details: Row[]
  keyOf: (row: Row, place: number) => string
  drawRow: (row: Row) => ReactElement
}

/** A tournament may have thousands of players: only the rows near the screen exist. */
export const RecyclerComponent = <Row,>({ details, keyOf, drawRow }: RecyclerComponentProps<Row>) => (
  <FlatList
    data={details}
    bounces={false}
    showsVerticalScrollIndicator={false}
    initialNumToRender={20}
    keyExtractor={keyOf}
    renderItem={({ item }) => drawRow(item)}
  />
)
