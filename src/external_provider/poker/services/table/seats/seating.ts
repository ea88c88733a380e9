import { toNumber } from '#poker/core/toNumber'
import { resolveAvatarUrl } from '#poker/core/resolveAvatarUrl'
import { StaticKey } from '#poker/core/StaticKey'
import { ChipState } from '#poker/core/TableEnums'
import { toText } from '#shared/text'
import type { JoinFields, SeatAction, UserSeatActionResponse } from '#poker/services/protocol/seats'
import { isBetCollected } from '../board/chipModel'
import { hasSnapshot, findSeatByNumber, type BoardModel } from '../boardModel'
import { emptyPlayerModel, generatePlayerModel, findOwnSeat, replaceSeatEntry } from '../players'
import type { HandlerResult, TableRoutes } from '../routes'
import { clearAutoOpenBlock } from '../openTables/activeTables'
import { announceHeldSeat } from '../openTables/heldSeat'
import { isOtherPlayer, isOwnUserId } from '../ownUser'
import type { TableSession } from '../session'
import { generateBuyInInfoResponse } from './buyIn'
import { shufflePlayerSeats, rotateToSeat, updateLoggedInUserInfo } from './rotation'

/** Returns the result code of a response. Servers may leave it out after a success, so a missing code counts as 0. */
const parseResultCode = (code: number | undefined) => toNumber(code || 0, -1)

/** Handles reservations, buy-ins, sitting out and new avatars. */
export const seatingRoutes = {
  UserSeatActionResponse(table, message) {
    if (!hasSnapshot(table.boardModel)) return false
    if (seatActionHandlers[message.actionPerformed]?.(table, message) === false) return false
    const { userId, tableIndex, actionPerformed, header } = message
    return {
      extra: { userId, tableIndex, actionPerformed, header: parseResultCode(header), message: toText(message.message) },
    }
  },

  /**
   * The response to the player's buy-in. Some servers also send it when another player buys in. The views then treat it
   * like any other join.
   */
  JoinTableResponse(table, message) {
    const { userId, tableIndex } = message
    const errorCode = parseResultCode(message.errorCode)
    if (errorCode === 0) handleJoin(table, message)
    else handleRefusedJoin(table, message)
    if (isOtherPlayer(userId)) return { as: 'UserJoinActionResponse' }
    return { extra: { userId, tableIndex, errorCode, errorMessage: toText(message.errorMessage) } }
  },

  /**
   * Sent when a player joins the table or has new chips. The signed-in player can join in this way too, because
   * tournaments assign the seats.
   */
  UserJoinActionResponse(table, message) {
    const { userId, tableIndex } = message
    const isNewlySeated = isOwnUserId(userId) && !findOwnSeat(table.boardModel)?.seatModel.isSeatTaken
    handleJoin(table, message)
    if (!isNewlySeated) return
    // The player may have left this tournament before, so allow its tables to open automatically again.
    clearAutoOpenBlock(table.boardId)
    // Request a new snapshot. The last one was for a watcher, so it doesn't include the rebuys and add-ons that the
    // player can buy.
    table.refresh()
    return { as: 'JoinTableResponse', extra: { userId, tableIndex, errorCode: 0 } }
  },

  /** Rotates the table so that the signed-in player's seat comes first. */
  ShuffleSeats({ boardModel }) {
    if (!hasSnapshot(boardModel)) return false
    shufflePlayerSeats(boardModel)
    return { extra: {} }
  },

  AvatarResponse({ boardModel }, message) {
    const player = findSeatByNumber(boardModel, message.tableIndex)
    if (!player) return false
    player.avatar = resolveAvatarUrl(message)
    return { as: 'AvatarUpdateResponse', extra: message }
  },
} satisfies TableRoutes

const seatActionHandlers: Record<SeatAction, (table: TableSession, message: UserSeatActionResponse) => HandlerResult> =
  {
    /** A seat was reserved, or the reservation was refused. */
    reservedaction({ boardModel: board }, message) {
      const { header } = message
      if (header) {
        vacateSeat(board, message)
        updateLoggedInUserInfo(board)
      } else replaceSeatEntry(board, generatePlayerModel(board, { ...message, isReserved: true }))
      if (!isOwnUserId(message.userId)) return
      board.showGeoRestrictionPopup = false
      board.inSufficientBalance = false
      // If a second seat was refused, keep the buy-in data of the first one.
      if (!header || !findOwnSeat(board)?.seatModel.isReserved) generateBuyInInfoResponse(board, message)
      handleReservationResult(board, message)
    },

    reservedcancelaction(table, message) {
      vacateSeat(table.boardModel, message)
      if (isOwnUserId(message.userId)) closeBuyIn(table)
      updateLoggedInUserInfo(table.boardModel)
    },

    /**
     * The countdown of a seat reservation. Only the first message after the reservation starts it. The client then
     * counts down on its own.
     */
    reservedtimeraction(table, message) {
      const board = table.boardModel
      const { buyInInfo, boardInfo } = board
      const { userId, tableIndex } = message
      const reservedTimer = toNumber(message.reservedTimer)
      const isSelf = isOwnUserId(userId)
      if (reservedTimer === boardInfo.playerHandTime) {
        if (isSelf) buyInInfo.showPopUp = true
      } else {
        if (!buyInInfo.showPopUp) return false
        const seat = findSeatByNumber(board, tableIndex)
        if (!message.header && seat?.userId === 0)
          replaceSeatEntry(board, generatePlayerModel(board, { ...message, isReserved: true }))
      }
      if (isSelf) {
        buyInInfo.active = true
        buyInInfo.timer = reservedTimer
      }
      if (reservedTimer !== buyInInfo.totalTimer) return false
      table.updateBuyInTimer({ userId, buyInTimer: reservedTimer })
    },

    sitaction({ boardModel: board }, { userId, tableIndex, sitOutNextHand }) {
      const isSitOut = sitOutNextHand === 1
      const seat = findSeatByNumber(board, tableIndex)
      if (seat) Object.assign(seat.seatModel, { isSitOut, isWaitingBB: false })
      if (!isOwnUserId(userId)) return
      board.autobbButton = { active: false, selected: false }
      board.waitingTable = { active: false, selected: false }
      board.sitoutJoinButton = isSitOut
      board.sitoutStatus = isSitOut
    },

    backaction({ boardModel: board }, { userId, tableIndex, autoPostBB, autoPostBBButtonClicked }) {
      const isWaitingBB = board.lobbyId !== StaticKey.LOBBY_TOURNAMENT_ID && !!autoPostBB && !autoPostBBButtonClicked
      const seat = findSeatByNumber(board, tableIndex)
      if (seat) Object.assign(seat.seatModel, { isSitOut: false, isWaitingBB })
      if (!isOwnUserId(userId)) return
      if (autoPostBB) board.autobbButton = { active: true, selected: !!autoPostBBButtonClicked }
      board.sitoutJoinButton = false
      board.sitoutStatus = false
    },
  }

/** Stores the result of the player's reservation: why it was refused, or that the player can buy in now. */
function handleReservationResult(board: BoardModel, { header, message }: UserSeatActionResponse) {
  switch (header) {
    case 102:
      board.seatAlreadyReserved = true
      break
    case 101:
    case 125:
      board.inSufficientBalance = true
      break
    case 109:
      board.showGeoRestrictionPopup = true
      break
    case 104:
      board.serverMessage = { message: toText(message), messageId: header }
      break
    default:
      board.seatAlreadyReserved = false
      board.buyInInfo.showPopUp = true
      // Any other code is also a refusal, so no seat is held.
      if (header) return
      board.buyInInfo.active = true
      announceHeldSeat(board)
  }
}

type SeatToVacate = Pick<UserSeatActionResponse, 'tableIndex' | 'userId'> & { status?: number }

/**
 * Empties a seat, unless another player has it. A refused reservation contains the number of the requested seat, which
 * may be taken.
 */
function vacateSeat(board: BoardModel, seat: SeatToVacate) {
  const holderId = findSeatByNumber(board, seat.tableIndex)?.userId
  if (holderId === 0 || holderId === toNumber(seat.userId)) replaceSeatEntry(board, emptyPlayerModel(board, seat))
}

function closeBuyIn({ boardModel, coreGameHandler }: TableSession) {
  coreGameHandler.stopBuyInTimer()
  boardModel.buyInInfo.showPopUp = false
  boardModel.buyInInfo.active = false
}

function handleRefusedJoin(table: TableSession, message: SeatToVacate) {
  if (!hasSnapshot(table.boardModel)) return
  vacateSeat(table.boardModel, message)
  if (!isOtherPlayer(message.userId)) closeBuyIn(table)
  updateLoggedInUserInfo(table.boardModel)
}

function handleJoin(table: TableSession, message: Partial<JoinFields>) {
  const board = table.boardModel
  if (!hasSnapshot(board)) return
  const { userId, tableIndex } = message
  const isDealtIn = isAlreadyDealtIn(board, message)
  const isSeated = isDealtIn || replaceSeatEntry(board, generatePlayerModel(board, message))
  if (isSeated && isOwnUserId(userId)) handleOwnJoin(table, isDealtIn ? { tableIndex } : message)
  updateLoggedInUserInfo(board)
}

/**
 * Whether the player has already been dealt in. The deal may arrive before the join message, and then contains newer
 * data.
 */
function isAlreadyDealtIn(board: BoardModel, { userId, tableIndex }: Partial<JoinFields>) {
  const seat = findSeatByNumber(board, tableIndex)
  return board.boardInfo.playGroupId > 0 && seat?.userId === toNumber(userId) && seat.playerCardModel.cards.length > 0
}

/**
 * Switches the signed-in player from watching to playing. Also rotates the table to the new seat, so all bets are
 * redrawn at new positions.
 */
function handleOwnJoin(table: TableSession, { tableIndex, autoPostBB, autoPostBBButtonClicked }: Partial<JoinFields>) {
  const board = table.boardModel
  for (const { chipModel } of board.players) {
    if (isBetCollected(chipModel)) chipModel.chipValue = 0
    chipModel.chipState = ChipState.USERJOIN
  }
  rotateToSeat(board, tableIndex)
  closeBuyIn(table)
  table.result = undefined
  board.autobbButton = { active: autoPostBB === 1, selected: !!autoPostBBButtonClicked }
  board.spectatorTable = false
  board.enableSitOutInMenu = true
  board.playerStatus = { isPlaying: true, playerInGame: true }
}
