import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { textSize } from '#poker/core/responsive'
import { shownTexts } from '#poker/core/texts/shownTexts'
import { useViewState } from '#shared/useViewState'
import { PopupButton } from '../popups/PopupButton'
import type { TableViewProps } from '../TableViewProps'

const { shadow_colors, text_colors } = ColorPalettesProvider.common

const TEXTS = { opening: 'Loading game', lost: 'Reconnecting...', leaving: 'Leaving the table...' }

/** Lies over a table that cannot be played; menu, settings and the other tables stay free. */
export function TableCover({ table, record }: TableViewProps) {
  const state = useViewState(table.connection.state)
  if (state.kind === 'live' || state.kind === 'closed') return null
  const hasFailed = state.kind === 'failed'
  const fontSize = textSize(19, 10.7)
  return (
    <View style={styles.cover}>
      {!hasFailed && <ActivityIndicator color={text_colors.primary_text} />}
      <Text style={[styles.text, { fontSize }]}>{hasFailed ? state.message : TEXTS[state.kind]}</Text>
      {hasFailed && (
        <PopupButton
          text={state.isStillSeated ? shownTexts().GAME_TEXT.open_table : 'Try again'}
          onPress={() => table.connectToSocket(record.boardId, record.serverURL)}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    backgroundColor: shadow_colors.shadow_80,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    paddingHorizontal: 24,
  },
  text: { color: text_colors.primary_text, fontFamily: CUSTOM_FONT.regular, textAlign: 'center' },
})
