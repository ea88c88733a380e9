import { useState } from 'react'
import { StyleSheet, TextInput, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { ResponsiveWidth } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { useEvent } from '#shared/useEvent'
import { DebugButton } from './DebugButton'
import { emptyLog, addToLog } from './debugLog'

const { board, text_colors } = ColorPalettesProvider.game

/** Lists the debug events that code under development emits on the poker bus. */
export function MultiTableSwipeDebugger() {
  const [isOpen, setOpen] = useState(false)
  const [log, setLog] = useState(emptyLog)
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.DEBUG_EVENTS, (payload, label) =>
    setLog((before) => addToLog(before, payload, label)),
  )
  const frame = { borderWidth: ResponsiveWidth(0.005, 0.005), borderRadius: ResponsiveWidth(0.02, 0.02) }
  return (
    <>
      <View style={styles.buttons}>
        <DebugButton label="Action" onPress={() => setOpen(!isOpen)} />
        <DebugButton label="Clear" onPress={() => setLog(emptyLog)} />
      </View>
      {isOpen && (
        <View style={[styles.panel, frame]}>
          <TextInput style={styles.text} value={log.entries.join('\n')} multiline readOnly />
        </View>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  buttons: {
    position: 'absolute',
    top: '6%',
    width: '100%',
    height: '4%',
    flexDirection: 'row',
    justifyContent: 'center',
    gap: 8,
  },
  panel: {
    position: 'absolute',
    top: '10%',
    width: '100%',
    height: '70%',
    borderColor: board.multi_table_dev_debug,
    backgroundColor: board.layout_bg,
  },
  text: { flex: 1, color: text_colors.primary_text },
})
