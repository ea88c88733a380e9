import { num } from '#poker/core/num'
import { BoardUpdate } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { SocketActions } from '#poker/core/SocketActions'
import { StaticKey } from '#poker/core/StaticKey'
import { tellLevels } from './boardEvents'
import { handUpdates } from './handUpdates'
import { seatUpdates } from './seatUpdates'
import { dispose, type Step, type ViewUpdates } from './viewStep'

const tellChat =
  (event: string): Step =>
  ({ gameDataService: table }, { chatHistoryDetails }) =>
    void table.emit(event, chatHistoryDetails)

/**
 * What each change means for the widgets, in the order in which they are told. Whatever has no row is heard only by
 * those who follow the whole board.
 */
export const viewUpdates: ViewUpdates = {
  [SocketActions.INIT_RESPONSE]: {
    always(view, board) {
      view.updateBoard(board, BoardUpdate.INIT)
      view.hideLoader()
      tellLevels(view.gameDataService, board)
    },
  },
  [SocketActions.SHUFFLE_SEATS]: {
    always(view, board) {
      view.updateBoard(board, BoardUpdate.INIT)
      if (!StaticKey.IS_DESKTOP_BROWSER) view.hideLoader()
    },
  },
  [SocketActions.TABLE_SHIFTING]: { always: (view, board) => view.updateBoard(board, BoardUpdate.RESET) },
  [SocketActions.EXIT_TABLE_RESPONSE]: { always: dispose },

  ...seatUpdates,
  ...handUpdates,

  [SocketActions.CHAT_MESSAGE_RESPONSE]: {
    always({ gameDataService: table }, { players, chatDetails, chatHistoryDetails }, { userId }) {
      table.emit(PokerEventNames.CHAT_UPDATE, chatHistoryDetails.chatHistory)
      const place = players.findIndex((player) => player.userId === num(userId, -1))
      if (place >= 0) table.emit(`${PokerEventNames.CHAT_UPDATE}_${place}`, chatDetails)
    },
  },
  [SocketActions.LOAD_CHAT_RESPONSE]: { inFront: tellChat(PokerEventNames.GET_CHAT) },
  [SocketActions.MUTE_RESPONSE]: { always: tellChat(PokerEventNames.MUTE_RESPONSE) },
  [SocketActions.DELETE_RESPONSE]: { always: tellChat(PokerEventNames.DELETE_RESPONSE) },
}
