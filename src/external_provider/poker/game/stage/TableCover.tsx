import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { AnimatedButton } from '#poker/core/AnimatedButton'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { ResponsiveFontSize } from '#poker/core/responsive'
import { useViewState } from '#shared/useViewState'
import type { TableViewProps } from '../TableViewProps'

const { common } = ColorPalettesProvider

const TEXTS = { opening: 'Loading game', lost: 'Reconnecting...', leaving: 'Leaving the table...', closed: '' }

/** Lies over a table that cannot be played; menu, settings and the other tables stay free. */
export function TableCover({ table, record }: TableViewProps) {
  const state = useViewState(table.connection.state)
  if (state.kind === 'live') return null
  return (
    <View style={styles.cover} accessibilityLabel="Table is not connected">
      {state.kind !== 'failed' && <ActivityIndicator color={common.text_colors.primary_text} />}
      <Text style={styles.text}>{state.kind === 'failed' ? state.message : TEXTS[state.kind]}</Text>
      {state.kind === 'failed' && (
        <AnimatedButton
          accessibilityLabel="Try again"
          buttonStyle={styles.button}
          style={styles.text}
          onButtonPressed={() => table.connectToSocket(record.boardId, record.serverURL)}
        >
          <Text style={styles.text}>Try again</Text>
        </AnimatedButton>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    backgroundColor: common.shadow_colors.shadow_80,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
  },
  button: { width: 160, height: 44 },
  text: {
    color: common.text_colors.primary_text,
    fontFamily: CUSTOM_FONT.regular,
    fontSize: ResponsiveFontSize(16),
    textAlign: 'center',
  },
})
