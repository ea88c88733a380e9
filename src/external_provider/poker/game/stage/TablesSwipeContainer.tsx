import { type ReactNode, useState } from 'react'
import { Animated, PanResponder, StyleSheet, View } from 'react-native'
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

export function TablesSwipeContainer({ carousel, tables, children }: TablesSwipeContainerProps) {
  const [{ panHandlers }] = useState(() => dragOf(carousel))
  return (
    <View style={styles.ring} {...panHandlers}>
      {tables.map((table) => (
        <Animated.View
          key={table.boardId}
          style={[styles.table, { transform: [{ translateX: carousel.shiftOf(table) }] }]}
        >
          {children(table)}
        </Animated.View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  // Selecting text would end a drag with the mouse.
  ring: { width: '100%', height: '100%', userSelect: 'none' },
  table: { position: 'absolute', width: '100%', height: '100%', pointerEvents: 'box-none' },
})
