import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

type StatisticsFlatListProps<Item> = {
  data: Item[]
  numberOfColumns: number
  /** Height of a cell, in points. */
  height: number
  container: (item: Item, index: number) => ReactNode
}

/** A grid of equally sized cells. */
export const StatisticsFlatList = <Item,>(props: StatisticsFlatListProps<Item>) => (
  <View style={styles.grid}>
    {props.data.map((item, index) => (
      <View key={index} style={{ width: `${100 / props.numberOfColumns}%`, height: props.height }}>
        {props.container(item, index)}
      </View>
    ))}
  </View>
)

const styles = StyleSheet.create({ grid: { width: '100%', flexDirection: 'row', flexWrap: 'wrap' } })
