import { useMemo, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import type { LobbyRow } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { pagePoints } from '#poker/core/pageSizes'
import { stripHeight } from '#poker/game/controls/stripHeight'
import { useOpenTables } from '#poker/game/controls/useOpenTables'
import { openTableData } from '#poker/services/lobby/openTableData'
import { LobbyTableRow } from './LobbyTableRow'
import type { ListedRows } from './places'
import { firstRow, rowTops, windowSize } from './rowWindow'
import { tableTexts } from './tableTexts'
import { tournamentTexts } from './tournamentTexts'

type TableFlatListProps = ListedRows & {
  highlightId: number
  /** A finger comes or goes; without a word of it, the list has moved. */
  onTouch: (held?: { finger: boolean }) => void
}

const openTable = (row: LobbyRow) => void openTableData(row)
const openTournament = (row: LobbyRow) => void openTableData(row, { highlightId: StaticKey.LOBBY_TOURNAMENT_ID })

/** Draws the rows on screen and a few more; a row that leaves at one end comes back with other texts at the other. */
export function TableFlatList({ rows, headers, gone, highlightId, onTouch }: TableFlatListProps) {
  const [height, setHeight] = useState(StaticKey.SCREEN_DIMENSION.height)
  const [first, setFirst] = useState(0)
  const hasOpenTables = useOpenTables()
  const tops = useMemo(() => rowTops(rows.length, headers), [rows.length, headers])

  const size = windowSize(height)
  const begin = Math.max(0, Math.min(first, rows.length - size))
  const isTournament = highlightId === StaticKey.LOBBY_TOURNAMENT_ID
  return (
    <ScrollView
      style={styles.list}
      showsVerticalScrollIndicator={false}
      bounces={false}
      scrollEventThrottle={16}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      onScroll={({ nativeEvent }) => {
        onTouch()
        setFirst(firstRow(tops, nativeEvent.contentOffset.y, height))
      }}
      onTouchStart={() => onTouch({ finger: true })}
      onTouchEnd={() => onTouch({ finger: false })}
      onTouchCancel={() => onTouch({ finger: false })}
    >
      <View style={{ height: tops[rows.length]! + (hasOpenTables ? stripHeight() + pagePoints(16) : 0) }}>
        {rows.slice(begin, begin + size).map((row, n) => (
          <LobbyTableRow
            key={(begin + n) % size}
            tableData={row}
            top={tops[begin + n]!}
            header={headers[begin + n]}
            onClickListItem={gone.has(row.roomId) ? undefined : isTournament ? openTournament : openTable}
            {...(isTournament ? tournamentTexts(row) : tableTexts(row))}
          />
        ))}
      </View>
    </ScrollView>
  )
}

const styles = StyleSheet.create({ list: { flex: 1 } })
