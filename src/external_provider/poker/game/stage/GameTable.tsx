import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { environment } from '#poker/core/environment'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { useEvent } from '#shared/useEvent'
import { useViewState } from '#shared/useViewState'
import { prefetchDeck } from '../cards/cardImages'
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
  // This event follows each table's snapshot, which contains the player's choice of deck.
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.THEME_ENGINE_CHANGE_UPDATE, () => void prefetchDeck())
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
