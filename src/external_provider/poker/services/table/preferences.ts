import { BoardCardListenerType } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import type { ThemeEngineObject } from '#poker/core/ThemeEngineObject'
import { sendToLobby } from '#poker/desktop/windowMessages'
import { toThemeEngineObject } from '#poker/services/themeEngineObject'
import { hasSnapshot } from './boardModel'
import type { TableRoutes } from './routes'
import { emitAllTileUpdates, updateActiveTableCardIndex } from './openTables/tableStrip'
import type { TableEventEmitter } from './TableEvents'

const BOARD_SLOT_COUNT = 10

export const preferencesRoutes = {
  /** Stores new preferences. They apply to all tables, not only to the one that received the message. */
  ThemeEngineResponse(table, { themeEngineObject: sentTheme }) {
    if (!sentTheme) return false
    // This message doesn't include the options for the bet presets, so keep the current ones.
    const currentTheme = hasSnapshot(table.boardModel)
      ? table.boardModel.themeEngineObject
      : StaticKey.THEME_ENGINE_OBJECT
    const options = { preFlop: currentTheme.customBetOptionsPreFlop, postFlop: currentTheme.customBetOptionsPostFlop }
    const theme = toThemeEngineObject(sentTheme, sentTheme.customBet, options)
    applyPreferences(theme, [table])
    // The server only responds to the table that sent the request, so pass the preferences on to the other windows.
    sendToLobby({ type: 'themeEngineChange', themeObject: theme })
    return false
  },
} satisfies TableRoutes

/** Stores the player's preferences and updates the given tables, all cards and the table strip. */
export function applyPreferences(theme: ThemeEngineObject, tables: TableEventEmitter[]) {
  StaticKey.THEME_ENGINE_OBJECT = theme
  StaticKey.GLOBAL_EMITTER.emit(PokerEventNames.THEME_ENGINE_CHANGE_UPDATE, theme)
  StaticKey.GLOBAL_EMITTER.emit(PokerEventNames.THEME_ENGINE_CHANGE_CARD, theme)
  updateActiveTableCardIndex(theme.frontCardType)
  for (const table of tables) {
    table.emit(PokerEventNames.BB_UPDATE, theme.showBBDetails)
    for (let slot = 1; slot <= BOARD_SLOT_COUNT; slot++)
      table.emit(`${PokerEventNames.BOARD_CARD}_${slot}`, BoardCardListenerType.BOARD_CARD_THEME_UPDATE, theme)
  }
  emitAllTileUpdates()
}
