import { type ReactNode, useState } from 'react'
import { PanResponder, StyleSheet, View, type ViewStyle } from 'react-native'
import { SlidingView } from '#platform/sliding'
import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import type { TableCarousel } from './TableCarousel'

type TablesSwipeContainerProps = {
  carousel: TableCarousel<ActiveTableModel>
  tables: ActiveTableModel[]
  children: (table: ActiveTableModel) => ReactNode
}

/** Creates the handlers that drag the tables. They only receive touches that no control has handled. */
const createDragResponder = (carousel: TableCarousel<ActiveTableModel>) =>
  PanResponder.create({
    onStartShouldSetPanResponder: () => carousel.isSwipeable,
    onPanResponderGrant: carousel.startDrag,
    onPanResponderMove: (_, { dx }) => carousel.dragTables(dx),
    onPanResponderRelease: (_, { dx, vx }) => carousel.endDrag(dx, vx),
    onPanResponderTerminate: (_, { dx }) => carousel.endDrag(dx),
  })

const tableIds = new WeakMap<ActiveTableModel, number>()
let lastId = 0

/**
 * Returns a React key. The key changes when a table takes over another table's board id, so that the old state is
 * dropped.
 */
function getTableKey(table: ActiveTableModel) {
  const id = tableIds.get(table) ?? ++lastId
  tableIds.set(table, id)
  return `${table.boardId} ${id}`
}

export function TablesSwipeContainer({ carousel, tables, children }: TablesSwipeContainerProps) {
  const [{ panHandlers }] = useState(() => createDragResponder(carousel))
  return (
    <View style={styles.ring} {...panHandlers}>
      {tables.map((table) => (
        <SlidingView key={getTableKey(table)} offset={carousel.getOffset(table)}>
          {children(table)}
        </SlidingView>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  ring: {
    width: '100%',
    height: '100%',
    // Prevent text selection, which would interrupt a mouse drag, and the browser's own panning, which would interrupt
    // a touch drag.
    userSelect: 'none',
    ...({ touchAction: 'pan-y' } as ViewStyle),
  },
})
