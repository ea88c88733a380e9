import { StyleSheet, Text, View } from 'react-native'
import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { processValues } from '#shared/processValues'
import { useRedraw } from '#shared/useEvent'
import { useViewState } from '#shared/useViewState'
import { waitingText } from '#shared/views/PageTitle'

/**
 * For those who only hear it: the table that waits for them. In front it says by itself that it is their turn; a seat that is
 * held there may lie under what they read or type.
 */
export function HeardTable({ isAtTable }: { isAtTable: boolean }) {
  const table = useViewState(processValues.askingTable) as ActiveTableModel | undefined
  // Another one has come to the front.
  useRedraw(StaticKey.GLOBAL_EMITTER, PokerEventNames.ON_ACTIVE_TABLE_UPDATE)
  const saysItself = isAtTable && table?.active && !table.isSeatHeld
  return (
    <View aria-live="polite" style={styles.place}>
      {table && !saysItself && <Text style={styles.unseen}>{waitingText(table)}</Text>}
    </View>
  )
}

const styles = StyleSheet.create({
  place: { position: 'absolute', bottom: 0, pointerEvents: 'none' },
  unseen: { color: 'transparent' },
})
