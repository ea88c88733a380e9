import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { getCurrentTexts } from '#poker/core/texts/currentTexts'
import type { BoardModel } from '#poker/services/table/boardModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { isOwnUserId } from '#poker/services/table/ownUser'
import { showTableToast } from '#poker/services/table/toast'

/** Returns the signed-in player's seat, or `undefined` until they have bought in. */
export const getSelfSeatedPlayer = ({ players }: BoardModel) =>
  players.find(({ userId, seatModel }) => isOwnUserId(userId) && seatModel.isSeatTaken)

/** Opens the emoji popup of the player's own seat. Without a seat, shows a message instead. */
export function openStickersPanel(table: GameDataService) {
  const ownPlayer = getSelfSeatedPlayer(table.boardModel)
  const { SHOW_STICKERS_POPUP } = StaticKey.GAME_POPUP_TYPE
  if (ownPlayer) return void table.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, SHOW_STICKERS_POPUP, true, ownPlayer)
  showTableToast(table, getCurrentTexts().GAME_TEXT.takeSeatToSendEmoji)
}

/** Sends an emoji and immediately plays it at the player's seat, without waiting for the server. */
export function sendSelfEmojiRequest(table: GameDataService, smilyId: number) {
  void table.sendEmojiRequest(smilyId)
  const { boardModel } = table
  const ownPlayer = getSelfSeatedPlayer(boardModel)
  if (!ownPlayer) return
  table.emit(`${PokerEventNames.SHOW_EMOJI}_${boardModel.players.indexOf(ownPlayer)}`, {
    action: 'SmilyResponse',
    gameResponse: true,
    showEmoji: true,
    smilyId,
    userId: ownPlayer.userId,
    tableIndex: ownPlayer.tableIndex,
    roomId: boardModel.roomId,
  })
}
