import { num } from '#poker/core/num'
import { StaticKey } from '#poker/core/StaticKey'
import { hideLoader, tell } from '#poker/services/tell'
import { generateInitResponseModelData } from './initResponse'
import { ownSeat } from './players'
import type { TableRoutes } from './routes'
import { recordAt, tellOpenTables, updateActiveTable } from './openTables/strip'
import { announce, takeNotice } from './tournament/tableNews'
import { showInTitle } from './openTables/windowTitle'

export const pictureRoutes: TableRoutes = {
  /** The table appears, or appears again after a lost connection. */
  InitResponse(table, message) {
    if (StaticKey.IS_DESKTOP_BROWSER) tell('LOBBY_SHIMMER_LOADER', false)
    const { coreGameHandler } = table
    coreGameHandler.dispose()
    coreGameHandler.stopBuyInTimer()
    const { turn } = table.boardModel
    // What the message leaves out the table itself knows; the one in front may be of another kind.
    const lobbyId = num(message.gameType) || recordAt(table)?.lobbyId || (table.getGameType() ?? 0)
    table.boardModel = generateInitResponseModelData(message, lobbyId)
    table.boardModel.boardId = table.boardId
    if (turn.name === table.boardModel.turn.name) table.boardModel.turn = Object.assign(turn, table.boardModel.turn)
    // After a new entry he plays for another one.
    if (ownSeat(table.boardModel)) table.result = undefined
    if (message.themeEngineObject) StaticKey.THEME_ENGINE_OBJECT = table.boardModel.themeEngineObject

    const { timerResponse } = message
    const extra = timerResponse ? { tableIndex: timerResponse.tableIndex, userId: timerResponse.userId } : {}
    table.pushUpdatesToCore('InitResponse', extra)
    if (timerResponse?.timerInitiator) {
      const { timeCounter, tableIndex } = timerResponse
      table.updateCurrentRunningTimer({ timeCounter: num(timeCounter), tableIndex: num(tableIndex) }, extra)
    }

    if (num(message.messageId)) takeNotice(table, message)
    else announce(table, table.tournamentGameHandler.emptyTournamentMessageModel())
    hideLoader()
    updateActiveTable(table, message)
    tellOpenTables()
    showInTitle(table.boardModel)
    return false
  },
}
