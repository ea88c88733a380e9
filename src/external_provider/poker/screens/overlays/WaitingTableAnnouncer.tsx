import { StyleSheet, Text, View } from 'react-native'
import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { processValues } from '#shared/processValues'
import { useRenderOnEvent } from '#shared/useEvent'
import { useViewState } from '#shared/useViewState'
import { formatWaitingText } from '#shared/views/PageTitle'

/**
 * Announces the waiting table to screen readers, unless that table is visible and announces the turn itself. A reserved
 * seat is always announced here, because the popup that offers it may be hidden behind another one.
 */
export function WaitingTableAnnouncer({ isAtTable }: { isAtTable: boolean }) {
  const table = useViewState(processValues.waitingTable) as ActiveTableModel | undefined
  // Redraw when another table becomes visible.
  useRenderOnEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.ON_ACTIVE_TABLE_UPDATE)
  const announcesItself = isAtTable && table?.active && !table.isSeatHeld
  return (
    <View aria-live="polite" style={styles.announcer}>
      {table && !announcesItself && <Text style={styles.invisibleText}>{formatWaitingText(table)}</Text>}
    </View>
  )
}

const styles = StyleSheet.create({
  announcer: { position: 'absolute', bottom: 0, pointerEvents: 'none' },
  invisibleText: { color: 'transparent' },
})
