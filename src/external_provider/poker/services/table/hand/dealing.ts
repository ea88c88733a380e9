import { getNonNullValues } from '#poker/core/maps'
import { toNumber } from '#poker/core/toNumber'
import { PlayerCardState } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { ChipAction } from '#poker/core/TableEnums'
import type { DealFields, StartGameResponse } from '#poker/services/protocol/hand'
import type { SeatRecord } from '#poker/services/protocol/seats'
import { createChipModel } from '../board/chipModel'
import type { PlayerModel } from '../board/playerModel'
import { hasSnapshot, findSeatByNumber, type BoardModel } from '../boardModel'
import { generatePlayerCards, parseSeatRecord, parseShownCardPositions } from '../players'
import type { TableRoutes } from '../routes'
import { isOwnUserId, getOwnUserId } from '../ownUser'
import type { TableSession } from '../session'
import { parseTournamentStats } from '../tournament/tournamentStats'
import { clearTurnTimer, hideActionControls, resetTheTable } from './clearing'

/** Handles the start of a hand, for players ("StartGameResponse") and for watchers ("SpectatorResponse"). */
export const dealingRoutes = {
  SpectatorResponse(table, message) {
    if (!hasSnapshot(table.boardModel)) return false
    for (const record of startHand(table, message)) dealPlayerIn(table.boardModel, record)
    return { extra: {} }
  },

  StartGameResponse(table, message) {
    const board = table.boardModel
    if (!hasSnapshot(board)) return false
    for (const record of startHand(table, message)) {
      const player = dealPlayerIn(board, record)
      if (player) initShownCardsAndTimeBank(player, message)
    }
    board.autobbButton = { active: !!message.autoPostBB, selected: message.autoPostBBButtonClicked }
    board.sitoutJoinButton = message.sitOut
    board.playerStatus = { isPlaying: message.playing, playerInGame: message.playerInGame }
  },
} satisfies TableRoutes

/**
 * Whether the first turn of this hand has started, or everyone is all in from the blinds. Deal messages must be ignored
 * from then on, because they would remove folds, bets and the turn from the board.
 */
export function hasBettingStarted(board: BoardModel, playGroupId: unknown) {
  const { boardInfo, boardCardsInfo, players, isAllInRespReceived } = board
  if (boardInfo.playGroupId !== playGroupId) return false
  const hasActed = ({ chipModel }: PlayerModel) => chipModel.chipAction !== ChipAction.NONE
  const isActing = ({ timerModel }: PlayerModel) => timerModel.totalTimerValue > 0 && !timerModel.rebuyTimer
  const areCardsRevealed = isAllInRespReceived || boardCardsInfo.boardCards.length > 0
  return areCardsRevealed || players.some((player) => hasActed(player) || isActing(player))
}

/** Sets the blinds, the pot and the tournament data for the new hand. Returns the records of the seated players. */
function startHand(table: TableSession, message: DealFields) {
  const { boardModel: board, coreGameHandler } = table
  const records = getNonNullValues(message.details)
  const { boardInfo, buyInInfo } = board
  clearPreviousHand(table, message)
  coreGameHandler.stopHandTimers()

  board.isDealMaking = !!message.isDealMaking
  if (records.length) hideActionControls(board)
  if (message.gameType === StaticKey.LOBBY_TOURNAMENT_ID)
    board.skipAnimations = records.length < 2 || records.every(({ isSitOut }) => isSitOut)

  buyInInfo.showPopUp = false
  buyInInfo.smallBlind = boardInfo.smallBlind = toNumber(message.smallBlind, buyInInfo.smallBlind)
  buyInInfo.bigBlind = boardInfo.bigBlind = toNumber(message.bigBlind, buyInInfo.bigBlind)
  buyInInfo.blinds = `${buyInInfo.smallBlind}/${buyInInfo.bigBlind}`
  boardInfo.playGroupId = message.playGroupId
  board.potData = createChipModel(toNumber(message.totalPotAmount))
  board.splitPotData = []
  board.raiseModel.ante = buyInInfo.ante = toNumber(message.ante)
  Object.assign(board.tournamentMainInfo, parseTournamentStats(message), { lateReg: toNumber(message.lateReg) || '' })
  return records
}

/**
 * Clears the previous hand if the server hasn't done so. Does nothing if the message only repeats the deal of the
 * current hand.
 */
function clearPreviousHand(table: TableSession, { playGroupId }: DealFields) {
  const { boardInfo, boardCardsInfo } = table.boardModel
  const currentHandId = boardInfo.playGroupId
  if (currentHandId > 0 ? currentHandId === playGroupId : !boardCardsInfo.isWin && !boardCardsInfo.boardCards.length)
    return
  resetTheTable(table)
  table.pushUpdatesToCore('ResetResponse')
}

function dealPlayerIn(board: BoardModel, record: SeatRecord) {
  const player = findSeatByNumber(board, record.tableIndex)
  if (!player) return undefined
  // The hand starts now, so no player has folded yet.
  Object.assign(player, parseSeatRecord(board, { ...record, userFold: false }))
  player.seatModel.isDisableSeat = player.seatModel.isReserved
  player.playerCardModel = generatePlayerCards(record.playersCards, PlayerCardState.START_GAME)
  player.winningHandStrenth = []
  player.chipModel = createChipModel(toNumber(record.betAmount))
  // The message also lists seated players without cards. A player with cards is back in the game, so their rebuy offer
  // has ended.
  if (player.playerCardModel.cards.length) player.timerModel.rebuyTimer = false
  clearTurnTimer(player)
  return player
}

/**
 * Stores the time left in the time bank and the player's choice of cards to show. The choices of other players only
 * arrive at the end of the hand.
 */
function initShownCardsAndTimeBank(player: PlayerModel, { showCardDetails, availableExtraTime }: StartGameResponse) {
  player.showCardInfo = isOwnUserId(player.userId)
    ? { userId: getOwnUserId(), enabledCardIndexes: parseShownCardPositions(showCardDetails) }
    : { userId: 0, enabledCardIndexes: [] }
  player.timerModel.reminingExtraTime = toNumber(availableExtraTime)
}
