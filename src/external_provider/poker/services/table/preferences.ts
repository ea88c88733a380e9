import { BoardCardListenerType } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import type { ThemeEngineObject } from '#poker/core/ThemeEngineObject'
import { tellLobby } from '#poker/desktop/windowMessages'
import { themeEngineObjectOf } from '#poker/services/themeEngineObject'
import { isFilled } from './boardModel'
import type { TableRoutes } from './routes'
import { tellOpenTables, updateActiveTableCardIndex } from './openTables/strip'
import type { TableBus } from './TableEvents'

const BOARD_SLOTS = 10

export const preferencesRoutes: TableRoutes = {
  /** The player's preferences hold for every open table, whichever of them was told. */
  ThemeEngineResponse(table, { themeEngineObject: sent }) {
    if (!sent) return false
    // The server leaves the options of the presets out here.
    const known = isFilled(table.boardModel) ? table.boardModel.themeEngineObject : StaticKey.THEME_ENGINE_OBJECT
    const options = { preFlop: known.customBetOptionsPreFlop, postFlop: known.customBetOptionsPostFlop }
    const theme = themeEngineObjectOf(sent, sent.customBet, options)
    takeTheme(theme, [table])
    // Only the table that has asked is answered.
    tellLobby({ type: 'themeEngineChange', themeObject: theme })
    return false
  },
}

/** The player's new look and preferences, for all that can be seen of these tables. */
export function takeTheme(theme: ThemeEngineObject, tables: TableBus[]) {
  StaticKey.THEME_ENGINE_OBJECT = theme
  StaticKey.GLOBAL_EMITTER.emit(PokerEventNames.THEME_ENGINE_CHANGE_UPDATE, theme)
  StaticKey.GLOBAL_EMITTER.emit(PokerEventNames.THEME_ENGINE_CHANGE_CARD, theme)
  updateActiveTableCardIndex(theme.frontCardType)
  for (const table of tables) {
    table.emit(PokerEventNames.BB_UPDATE, theme.showBBDetails)
    for (let slot = 1; slot <= BOARD_SLOTS; slot++)
      table.emit(`${PokerEventNames.BOARD_CARD}_${slot}`, BoardCardListenerType.BOARD_CARD_THEME_UPDATE, theme)
  }
  tellOpenTables()
}
