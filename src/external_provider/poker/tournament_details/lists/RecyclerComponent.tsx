import type { ReactElement } from 'react'
import { FlatList } from 'react-native'
import { toNumber } from '#poker/core/toNumber'
import { TournamentInfoSubTabsStyles as styles } from './TournamentInfoSubTabsStyles'

type RecyclerComponentProps<Row> = {
  details: Row[]
  getKey: (row: Row, index: number) => string
  renderRow: (row: Row) => ReactElement
}

/** Returns a row's position. All rows have the same height, so the list needn't measure them. */
function getRowLayout(_rows: unknown, index: number) {
  const length = styles.row.height + toNumber(styles.row.marginTop)
  return { length, offset: index * length, index }
}

/** Renders only the rows near the visible area, because a tournament can have thousands of players. */
export const RecyclerComponent = <Row,>({ details, getKey, renderRow }: RecyclerComponentProps<Row>) => (
  <FlatList
    data={details}
    bounces={false}
    showsVerticalScrollIndicator={false}
    initialNumToRender={20}
    windowSize={7}
    getItemLayout={getRowLayout}
    // The key contains the height, so that the memoised rows are rendered again after a rotation.
    keyExtractor={(row, index) => `${getKey(row, index)} ${styles.row.height}`}
    renderItem={({ item }) => renderRow(item)}
  />
)
