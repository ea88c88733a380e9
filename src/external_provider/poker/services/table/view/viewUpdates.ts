import { num } from '#poker/core/num'
import { BoardUpdate } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { tellLevels } from './boardEvents'
import { handUpdates } from './handUpdates'
import { seatUpdates } from './seatUpdates'
import { dispose, type Step, type ViewUpdates } from './viewStep'

const tellChat =
  (event: 'GET_CHAT' | 'MUTE_RESPONSE' | 'DELETE_RESPONSE'): Step =>
  ({ gameDataService: table }, { chatHistoryDetails }) =>
    void table.emit(PokerEventNames[event], chatHistoryDetails)

/**
 * What each change means for the widgets, in the order in which they are told. Whatever has no row is heard only by
 * those who follow the whole board.
 */
export const viewUpdates: ViewUpdates = {
  InitResponse: {
    always(view, board) {
      view.updateBoard(board, BoardUpdate.INIT)
      view.hideLoader()
      tellLevels(view.gameDataService, board)
    },
  },
  ShuffleSeats: {
    always(view, board) {
      view.updateBoard(board, BoardUpdate.INIT)
      if (!StaticKey.IS_DESKTOP_BROWSER) view.hideLoader()
    },
  },
  TableShifting: { always: (view, board) => view.updateBoard(board, BoardUpdate.RESET) },
  QuitTableResponse: { always: dispose },

  ...seatUpdates,
  ...handUpdates,

  ChatMessageResponse: {
    always({ gameDataService: table }, { players, chatDetails, chatHistoryDetails }, { userId }) {
      table.emit(PokerEventNames.CHAT_UPDATE, chatHistoryDetails.chatHistory)
      const place = players.findIndex((player) => player.userId === num(userId, -1))
      if (place >= 0) table.emit(`${PokerEventNames.CHAT_UPDATE}_${place}`, chatDetails)
    },
  },
  LoadChatResponse: { inFront: tellChat('GET_CHAT') },
  MuteResponse: { always: tellChat('MUTE_RESPONSE') },
  DeleteResponse: { always: tellChat('DELETE_RESPONSE') },
}
