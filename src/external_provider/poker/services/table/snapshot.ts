import { toNumber } from '#poker/core/toNumber'
import { StaticKey } from '#poker/core/StaticKey'
import { hideLoader, emitPokerEvent } from '#poker/services/uiEvents'
import { generateInitResponseModelData } from './initResponse'
import { findOwnSeat } from './players'
import type { TableRoutes } from './routes'
import { findOpenTable, emitAllTileUpdates, updateActiveTable } from './openTables/tableStrip'
import { sendNoticeToViews, showTournamentNotice } from './tournament/tournamentEvents'
import { updateWindowTitle } from './openTables/windowTitle'

export const snapshotRoutes = {
  /** Replaces the board with the snapshot, and shows it. */
  InitResponse(table, message) {
    if (StaticKey.IS_DESKTOP_BROWSER) emitPokerEvent('LOBBY_SHIMMER_LOADER', false)
    const { coreGameHandler } = table
    coreGameHandler.dispose()
    coreGameHandler.stopBuyInTimer()
    const { turn, pendingRebuySettings } = table.boardModel
    // If the message has no lobby id, prefer this table's record to the table in front, which may belong to another
    // lobby.
    const lobbyId = toNumber(message.gameType) || findOpenTable(table)?.lobbyId || (table.getGameType() ?? 0)
    table.boardModel = generateInitResponseModelData(message, lobbyId)
    table.boardModel.boardId = table.boardId
    table.boardModel.pendingRebuySettings = pendingRebuySettings
    if (turn.key === table.boardModel.turn.key) table.boardModel.turn = Object.assign(turn, table.boardModel.turn)
    // A player who has a seat has entered the tournament again, so discard an earlier result.
    if (findOwnSeat(table.boardModel)) table.result = undefined
    if (message.themeEngineObject) StaticKey.THEME_ENGINE_OBJECT = table.boardModel.themeEngineObject

    const { timerResponse } = message
    const extra = timerResponse ? { tableIndex: timerResponse.tableIndex, userId: timerResponse.userId } : {}
    table.pushUpdatesToCore('InitResponse', extra)
    if (timerResponse?.timerInitiator) {
      const { timeCounter, tableIndex } = timerResponse
      table.updateCurrentRunningTimer({ timeCounter: toNumber(timeCounter), tableIndex: toNumber(tableIndex) }, extra)
    }

    if (toNumber(message.messageId)) showTournamentNotice(table, message)
    else sendNoticeToViews(table, table.tournamentGameHandler.emptyTournamentMessageModel())
    hideLoader()
    updateActiveTable(table, message)
    emitAllTileUpdates()
    updateWindowTitle(table.boardModel)
    return false
  },
} satisfies TableRoutes
