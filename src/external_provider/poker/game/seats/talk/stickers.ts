import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { shownTexts } from '#poker/core/texts/shownTexts'
import type { BoardModel } from '#poker/services/table/boardModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { isOwn } from '#poker/services/table/self'
import { toast } from '#poker/services/table/toast'

/** The own seat, once it is bought in. */
export const getSelfSeatedPlayer = ({ players }: BoardModel) =>
  players.find(({ userId, seatModel }) => isOwn(userId) && seatModel.isSeatTaken)

/** Opens the emoji for the own seat; without a seat the player reads why not. */
export function openStickersPanel(table: GameDataService) {
  const own = getSelfSeatedPlayer(table.boardModel)
  const { SHOW_STICKERS_POPUP } = StaticKey.GAME_POPUP_TYPE
  if (own) return void table.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, SHOW_STICKERS_POPUP, true, own)
  toast(table, shownTexts().GAME_TEXT.takeSeatToSendEmoji)
}

/** The own seat plays the emoji at once, without waiting for the server's echo. */
export function sendSelfEmojiRequest(table: GameDataService, smilyId: number) {
  void table.sendEmojiRequest(smilyId)
  const { boardModel } = table
  const own = getSelfSeatedPlayer(boardModel)
  if (!own) return
  table.emit(`${PokerEventNames.SHOW_EMOJI}_${boardModel.players.indexOf(own)}`, {
    action: 'SmilyResponse',
    gameResponse: true,
    showEmoji: true,
    smilyId,
    userId: own.userId,
    tableIndex: own.tableIndex,
    roomId: boardModel.roomId,
  })
}
