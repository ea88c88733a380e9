import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { subscribeToMenuDeepLinks } from '#poker/services/lobby/deepLink'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { layOutBoard } from './layout/tableGeometry'
import { TableCommonPopUpContainer } from './menus/TableCommonPopUpContainer'
import { GameTable } from './stage/GameTable'

/** The screen with the open tables. The tables stay open and connected while the player is in the lobby. */
export function Game() {
  // Positions on a table depend on the size of the board, so calculate it before the first table is rendered.
  layOutBoard()
  useEffect(() => {
    if (!StaticKey.IS_DESKTOP_BROWSER) emitPokerEvent('LOBBY_SHIMMER_LOADER', false)
    return subscribeToMenuDeepLinks(SCREEN_NAMES.GAME)
  }, [])
  return (
    <View style={styles.screen}>
      <GameTable />
      <TableCommonPopUpContainer />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { position: 'absolute', width: '100%', height: '100%', alignItems: 'center' },
})
