import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { getOrientationFontSize } from '#poker/core/responsive'
import { getCurrentTexts } from '#poker/core/texts/currentTexts'
import type { ConnectionState } from '#poker/services/table/TableConnection'
import { useViewState } from '#shared/useViewState'
import { PopupButton } from '../popups/PopupButton'
import type { TableViewProps } from '../TableViewProps'

const { shadow_colors, text_colors } = ColorPalettesProvider.common

const COVER_TEXTS = { opening: 'Loading game', lost: 'Reconnecting...', leaving: 'Leaving the table...' }

/**
 * Returns the cover's text, with a button label if the player has to decide. Returns undefined if the table needs no
 * cover.
 */
function getCover(state: ConnectionState): { text: string; button?: string } | undefined {
  if (state.kind === 'live' || state.kind === 'closed') return undefined
  if (state.kind === 'failed') return { text: state.message, button: 'Try again' }
  const { still_seated, open_table } = getCurrentTexts().GAME_TEXT
  if (state.kind === 'leaving' && state.isUnconfirmed) return { text: still_seated, button: open_table }
  return { text: COVER_TEXTS[state.kind] }
}

/** Covers a table that can't be played at the moment. The menu, the settings and the other tables stay accessible. */
export function TableCover({ table, record }: TableViewProps) {
  const cover = getCover(useViewState(table.connection.state))
  // Once the tournament result is shown, the connection no longer matters.
  if (!cover || table.result) return null
  const { text, button } = cover
  const reopen = () => table.connection.reopen(record.boardId, record.serverURL)
  return (
    <View style={styles.cover}>
      {!button && <ActivityIndicator color={text_colors.primary_text} />}
      <Text style={[styles.text, { fontSize: getOrientationFontSize({ p: 10.7, l: 19 }) }]}>{text}</Text>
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
