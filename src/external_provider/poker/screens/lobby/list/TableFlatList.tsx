import { useMemo, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import type { LobbyRow } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { toPagePoints } from '#poker/core/pageSizes'
import { tableStripHeight } from '#poker/game/controls/tableStripHeight'
import { useHasOpenTables } from '#poker/game/controls/useHasOpenTables'
import { openTableData } from '#poker/services/lobby/openTableData'
import { LobbyTableRow } from './LobbyTableRow'
import type { ListedRows } from './listedRows'
import { findFirstRenderedRow, getRowTops, getMaxRenderedRows } from './rowWindow'
import { getTableTexts } from './tableTexts'
import { getTournamentTexts } from './tournamentTexts'

type TableFlatListProps = ListedRows & {
  highlightId: number
  /** Called when the player starts or stops touching the list, and without a value when the list scrolls. */
  onInteraction: (changedInputs?: { isTouched: boolean }) => void
}

const openTable = (row: LobbyRow) => void openTableData(row)
const openTournament = (row: LobbyRow) => void openTableData(row, { highlightId: StaticKey.LOBBY_TOURNAMENT_ID })

/** Renders the visible rows and a few more. A row component that scrolls out at one end is reused at the other. */
export function TableFlatList({ rows, headers, removedRows, highlightId, onInteraction }: TableFlatListProps) {
  const [height, setHeight] = useState(StaticKey.SCREEN_DIMENSION.height)
  const [firstRow, setFirstRow] = useState(0)
  const hasOpenTables = useHasOpenTables()
  const tops = useMemo(() => getRowTops(rows.length, headers), [rows.length, headers])

  const maxRenderedRows = getMaxRenderedRows(height)
  const start = Math.max(0, Math.min(firstRow, rows.length - maxRenderedRows))
  const isTournament = highlightId === StaticKey.LOBBY_TOURNAMENT_ID
  return (
    <ScrollView
      style={styles.list}
      showsVerticalScrollIndicator={false}
      bounces={false}
      scrollEventThrottle={16}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      onScroll={({ nativeEvent }) => {
        onInteraction()
        setFirstRow(findFirstRenderedRow(tops, nativeEvent.contentOffset.y, height))
      }}
      onTouchStart={() => onInteraction({ isTouched: true })}
      onTouchEnd={() => onInteraction({ isTouched: false })}
      onTouchCancel={() => onInteraction({ isTouched: false })}
    >
      <View style={{ height: tops[rows.length]! + (hasOpenTables ? tableStripHeight() + toPagePoints(16) : 0) }}>
        {rows.slice(start, start + maxRenderedRows).map((row, index) => (
          <LobbyTableRow
            key={(start + index) % maxRenderedRows}
            tableData={row}
            top={tops[start + index]!}
            header={headers[start + index]}
            onClickListItem={removedRows.has(row) ? undefined : isTournament ? openTournament : openTable}
            {...(isTournament ? getTournamentTexts(row) : getTableTexts(row))}
          />
        ))}
      </View>
    </ScrollView>
  )
}

const styles = StyleSheet.create({ list: { flex: 1 } })
