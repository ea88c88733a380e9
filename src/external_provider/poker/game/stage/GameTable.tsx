import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { environment } from '#poker/core/environment'
import { useViewState } from '#shared/useViewState'
import { BoardContainer } from './BoardContainer'
import { GameTableDebugger } from './debug/GameTableDebugger'
import { MainBG } from './MainBG'
import { OpenTables } from './OpenTables'
import { TablesSwipeContainer } from './TablesSwipeContainer'

/** The open tables in front of their room. */
export function GameTable() {
  const [open] = useState(() => new OpenTables())
  const tables = useViewState(open.view)
  useEffect(() => open.start(), [open])
  return (
    <View style={styles.tables}>
      <MainBG />
      <TablesSwipeContainer carousel={open.carousel} tables={tables}>
        {(record) => <BoardContainer record={record} onMoved={open.refresh} />}
      </TablesSwipeContainer>
      {(environment.singleTableDevDebugger || environment.multiTableSwipeDebugger) && <GameTableDebugger />}
    </View>
  )
}

const styles = StyleSheet.create({ tables: { width: '100%', height: '100%', overflow: 'hidden' } })
