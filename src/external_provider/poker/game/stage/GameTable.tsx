import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { environment } from '#poker/core/environment'
import { useViewState } from '#shared/useViewState'
import { BoardContainer } from './BoardContainer'
import { GameTableDebugger } from './debug/GameTableDebugger'
import { MainBG } from './MainBG'
import { OpenTables } from './OpenTables'
import { TablesSwipeContainer } from './TablesSwipeContainer'

/** The open tables and their background. */
export function GameTable() {
  const [openTables] = useState(() => new OpenTables())
  const tables = useViewState(openTables.view)
  useEffect(() => openTables.start(), [openTables])
  return (
    <View style={styles.tables}>
      <MainBG />
      <TablesSwipeContainer carousel={openTables.carousel} tables={tables}>
        {(record) => <BoardContainer record={record} onTableMoved={openTables.refresh} />}
      </TablesSwipeContainer>
      {(environment.singleTableDevDebugger || environment.multiTableSwipeDebugger) && <GameTableDebugger />}
    </View>
  )
}

const styles = StyleSheet.create({ tables: { width: '100%', height: '100%', overflow: 'hidden' } })
