import { valuesOf } from '#poker/core/maps'
import { num } from '#poker/core/num'
import { PlayerCardState } from '#poker/core/PokerEnums'
import { resolveAvatarUrl } from '#poker/core/resolveAvatarUrl'
import { StaticKey } from '#poker/core/StaticKey'
import { ChipAction } from '#poker/core/TableEnums'
import { text } from '#shared/text'
import type { DealFields, StartGameResponse } from '#poker/services/protocol/hand'
import type { SeatRecord } from '#poker/services/protocol/seats'
import { freshChips } from '../board/chipModel'
import type { PlayerModel } from '../board/playerModel'
import { isFilled, seatOf, type BoardModel } from '../boardModel'
import { generatePlayerCards, shownPositions, vacantSeat, waitsForBigBlind } from '../players'
import type { TableRoutes } from '../routes'
import { isOwn, ownUserId } from '../self'
import type { TableSession } from '../session'
import { tournamentStats } from '../tournament/stats'
import { endTurn, hideActions, resetTheTable } from './clearing'

/** A hand begins; a watcher may also come in the middle of it. */
export const dealingRoutes: TableRoutes = {
  SpectatorResponse(table, message) {
    if (!isFilled(table.boardModel)) return false
    for (const record of deal(table, message)) dealIn(table.boardModel, record)
    return { extra: {} }
  },

  StartGameResponse(table, message) {
    const board = table.boardModel
    if (!isFilled(board)) return false
    for (const record of deal(table, message)) {
      const player = dealIn(board, record)
      if (player) prepare(player, message)
    }
    board.autobbButton = { active: !!message.autoPostBB, selected: message.autoPostBBButtonClicked }
    board.sitoutJoinButton = message.sitOut
    board.playerStatus = { isPlaying: message.playing, playerInGame: message.playerInGame }
  },
}

/**
 * Once somebody has been asked, or the blinds have taken the last chips and the hands lie open, the deal is an old picture of
 * its hand: it has no folds, no bets, and nobody's turn. Whoever comes in then has them from the table's own picture.
 */
export function isUnderWay(board: BoardModel, playGroupId: unknown) {
  const { boardInfo, boardCardsInfo, players, isAllInRespReceived } = board
  if (boardInfo.playGroupId !== playGroupId) return false
  const hasActed = ({ chipModel }: PlayerModel) => chipModel.chipAction !== ChipAction.NONE
  const isAsked = ({ timerModel }: PlayerModel) => timerModel.totalTimerValue > 0 && !timerModel.rebuyTimer
  const isOpen = isAllInRespReceived || boardCardsInfo.boardCards.length > 0
  return isOpen || players.some((player) => hasActed(player) || isAsked(player))
}

/** Blinds, pot and dashboard of the new hand; answers with those who are dealt in. */
function deal(table: TableSession, message: DealFields) {
  const { boardModel: board, coreGameHandler } = table
  const records = valuesOf(message.details)
  const { boardInfo, buyInInfo } = board
  clearLastHand(table, message)
  coreGameHandler.endHand()

  board.isDealMaking = !!message.isDealMaking
  if (records.length) hideActions(board)
  if (message.gameType === StaticKey.LOBBY_TOURNAMENT_ID)
    board.skipAnimations = records.length < 2 || records.every(({ isSitOut }) => isSitOut)

  buyInInfo.showPopUp = false
  buyInInfo.smallBlind = boardInfo.smallBlind = num(message.smallBlind, buyInInfo.smallBlind)
  buyInInfo.bigBlind = boardInfo.bigBlind = num(message.bigBlind, buyInInfo.bigBlind)
  buyInInfo.blinds = `${buyInInfo.smallBlind}/${buyInInfo.bigBlind}`
  boardInfo.playGroupId = message.playGroupId
  board.potData = freshChips(num(message.totalPotAmount))
  board.splitPotData = []
  board.raiseModel.ante = buyInInfo.ante = num(message.ante)
  Object.assign(board.tournamentMainInfo, tournamentStats(message), { lateReg: num(message.lateReg) || '' })
  return records
}

/** Some servers deal while the last hand still lies on the table, and some tell a running hand again. */
function clearLastHand(table: TableSession, { playGroupId }: DealFields) {
  const { boardInfo, boardCardsInfo } = table.boardModel
  const running = boardInfo.playGroupId
  if (running > 0 ? running === playGroupId : !boardCardsInfo.isWin && !boardCardsInfo.boardCards.length) return
  resetTheTable(table)
  table.pushUpdatesToCore('ResetResponse')
}

function dealIn(board: BoardModel, record: SeatRecord) {
  const player = seatOf(board, num(record.tableIndex, -1))
  if (!player) return undefined
  player.userId = num(record.userId)
  player.userName = text(record.userName)
  player.tempBetBalance = num(record.tempBetBalance)
  player.avatar = resolveAvatarUrl(record)
  player.playerCardModel = generatePlayerCards(record.playersCards, PlayerCardState.START_GAME)
  player.winningHandStrenth = []
  player.chipModel = freshChips(num(record.betAmount))
  // The deal names all who are seated. Whoever has cards is in again, whatever he was asked before.
  if (player.playerCardModel.cards.length) player.timerModel.rebuyTimer = false
  endTurn(player)
  const isReserved = !!record.isReserved
  player.seatModel = {
    ...vacantSeat(),
    isSeatTaken: !isReserved,
    isReserved,
    isDisableSeat: isReserved,
    isDealer: record.d,
    isBigBlind: record.bb,
    isSmallBlind: record.sb,
    isSitOut: record.isSitOut,
    isWaitingBB: waitsForBigBlind(board, record),
    isLoggedInUser: !isReserved && isOwn(record.userId),
  }
  return player
}

/** The own choice of cards to show holds from hand to hand; the others' is told after the showdown. */
function prepare(player: PlayerModel, { showCardDetails, availableExtraTime }: StartGameResponse) {
  player.showCardInfo = isOwn(player.userId)
    ? { userId: ownUserId(), enabledCardIndexes: shownPositions(showCardDetails) }
    : { userId: 0, enabledCardIndexes: [] }
  player.timerModel.reminingExtraTime = num(availableExtraTime)
}
