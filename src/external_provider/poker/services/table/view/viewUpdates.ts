import { toNumber } from '#poker/core/toNumber'
import { BoardUpdate } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { emitBlindLevels } from './boardEvents'
import { handUpdates } from './handUpdates'
import { seatUpdates } from './seatUpdates'
import { cancelHighlights, type ViewStep, type ViewUpdates } from './viewStep'

const createChatHistoryStep =
  (event: 'GET_CHAT' | 'MUTE_RESPONSE' | 'DELETE_RESPONSE'): ViewStep =>
  ({ gameDataService: table }, { chatHistoryDetails }) =>
    void table.emit(PokerEventNames[event], chatHistoryDetails)

/**
 * The view updates for each action that changes the board. An action without an entry only reaches the listeners for
 * the whole board.
 */
export const viewUpdates: ViewUpdates = {
  InitResponse: {
    always(view, board) {
      view.updateBoard(board, BoardUpdate.INIT)
      view.hideLoader()
      emitBlindLevels(view.gameDataService, board)
    },
  },
  ShuffleSeats: {
    always(view, board) {
      view.updateBoard(board, BoardUpdate.INIT)
      if (!StaticKey.IS_DESKTOP_BROWSER) view.hideLoader()
    },
  },
  TableShifting: { always: (view, board) => view.updateBoard(board, BoardUpdate.RESET) },
  QuitTableResponse: { always: cancelHighlights },

  ...seatUpdates,
  ...handUpdates,

  ChatMessageResponse: {
    always({ gameDataService: table }, { players, chatDetails, chatHistoryDetails }, { userId }) {
      table.emit(PokerEventNames.CHAT_UPDATE, chatHistoryDetails.chatHistory)
      const seatIndex = players.findIndex((player) => player.userId === toNumber(userId, -1))
      if (seatIndex >= 0) table.emit(`${PokerEventNames.CHAT_UPDATE}_${seatIndex}`, chatDetails)
    },
  },
  LoadChatResponse: { whenVisible: createChatHistoryStep('GET_CHAT') },
  MuteResponse: { always: createChatHistoryStep('MUTE_RESPONSE') },
  DeleteResponse: { always: createChatHistoryStep('DELETE_RESPONSE') },
}
