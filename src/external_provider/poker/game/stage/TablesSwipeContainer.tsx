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

/** Takes every touch that no control of a table wants, and pulls the tables with it. */
const dragOf = (carousel: TableCarousel<ActiveTableModel>) =>
  PanResponder.create({
    onStartShouldSetPanResponder: () => carousel.isSwipeable,
    onPanResponderGrant: carousel.grab,
    onPanResponderMove: (_, { dx }) => carousel.drag(dx),
    onPanResponderRelease: (_, { dx, vx }) => carousel.letGo(dx, vx),
    onPanResponderTerminate: (_, { dx }) => carousel.letGo(dx),
  })

const ids = new WeakMap<ActiveTableModel, number>()
let lastId = 0

/** A table can take over the board id of another one, and is drawn anew then as with an id of its own. */
function keyOf(table: ActiveTableModel) {
  const id = ids.get(table) ?? ++lastId
  ids.set(table, id)
  return `${table.boardId} ${id}`
}

export function TablesSwipeContainer({ carousel, tables, children }: TablesSwipeContainerProps) {
  const [{ panHandlers }] = useState(() => dragOf(carousel))
  return (
    <View style={styles.ring} {...panHandlers}>
      {tables.map((table) => (
        <SlidingView key={keyOf(table)} shift={carousel.shiftOf(table)}>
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
    // Selecting text would end a drag with the mouse, and the browser's own panning one with the finger.
    userSelect: 'none',
    ...({ touchAction: 'pan-y' } as ViewStyle),
  },
})
