import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { tableSessions } from '#poker/services/table/GameDataService'
import { DebugButton } from './DebugButton'

/** A button that pauses and resumes the visible table's updates, as if another table covered it. */
export function SingleTableDevDebugger() {
  const [isLive, setLive] = useState(true)
  const onActiveInActiveClick = () => {
    const visibleTables = StaticKey.ACTIVE_TABLES_DATA.filter(({ active }) => active)
    if (!visibleTables.length) return
    setLive(!isLive)
    for (const { boardId } of visibleTables)
      tableSessions.get(boardId)?.emit(`${PokerEventNames.ON_ACTIVE_TABLE_UPDATE}_${boardId}`, !isLive)
  }
  const { single_table_dev_debug } = ColorPalettesProvider.game.board
  return (
    <View style={styles.corner}>
      <DebugButton label={isLive ? 'STOP' : 'START'} color={single_table_dev_debug} onPress={onActiveInActiveClick} />
    </View>
  )
}

const styles = StyleSheet.create({ corner: { position: 'absolute', bottom: '16%', left: '2%' } })
