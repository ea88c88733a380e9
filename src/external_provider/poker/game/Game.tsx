import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { hearDeepLinks } from '#poker/services/lobby/deepLink'
import { tell } from '#poker/services/tell'
import { layOutBoard } from './layout/tableGeometry'
import { TableCommonPopUpContainer } from './menus/TableCommonPopUpContainer'
import { GameTable } from './stage/GameTable'

/** The screen with the open tables. In the lobby they stay open, each with its own connection. */
export function Game() {
  // Every place on a table rests on the size of the board, so that comes before the first table.
  layOutBoard()
  useEffect(() => {
    if (!StaticKey.IS_DESKTOP_BROWSER) tell('LOBBY_SHIMMER_LOADER', false)
    return hearDeepLinks(SCREEN_NAMES.GAME)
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
