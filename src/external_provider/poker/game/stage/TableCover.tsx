import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { textSize } from '#poker/core/responsive'
import { shownTexts } from '#poker/core/texts/shownTexts'
import type { ConnectionState } from '#poker/services/table/TableConnection'
import { useViewState } from '#shared/useViewState'
import { PopupButton } from '../popups/PopupButton'
import type { TableViewProps } from '../TableViewProps'

const { shadow_colors, text_colors } = ColorPalettesProvider.common

const TEXTS = { opening: 'Loading game', lost: 'Reconnecting...', leaving: 'Leaving the table...' }

/** What he reads, with a button when it is for him to decide. A table that can be played has no cover. */
function coverOf(state: ConnectionState): { text: string; button?: string } | undefined {
  if (state.kind === 'live' || state.kind === 'closed') return undefined
  if (state.kind === 'failed') return { text: state.message, button: 'Try again' }
  const { still_seated, open_table } = shownTexts().GAME_TEXT
  if (state.kind === 'leaving' && state.isUnheard) return { text: still_seated, button: open_table }
  return { text: TEXTS[state.kind] }
}

/** Lies over a table that cannot be played; menu, settings and the other tables stay free. */
export function TableCover({ table, record }: TableViewProps) {
  const cover = coverOf(useViewState(table.connection.state))
  // Behind his result nothing is waited for.
  if (!cover || table.result) return null
  const { text, button } = cover
  const reopen = () => table.connection.reopen(record.boardId, record.serverURL)
  return (
    <View style={styles.cover}>
      {!button && <ActivityIndicator color={text_colors.primary_text} />}
      <Text style={[styles.text, { fontSize: textSize({ p: 10.7, l: 19 }) }]}>{text}</Text>
      {button && <PopupButton text={button} onPress={reopen} />}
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
