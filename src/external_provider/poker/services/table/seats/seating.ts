import { num } from '#poker/core/num'
import { resolveAvatarUrl } from '#poker/core/resolveAvatarUrl'
import { StaticKey } from '#poker/core/StaticKey'
import { ChipState } from '#poker/core/TableEnums'
import { text } from '#shared/text'
import type { JoinFields, SeatAction, UserSeatActionResponse } from '#poker/services/protocol/seats'
import { isCollected } from '../board/chipModel'
import { isFilled, seatOf, type BoardModel } from '../boardModel'
import { emptyPlayerModel, generatePlayerModel, ownSeat, seatPlayer } from '../players'
import type { Outcome, TableRoutes } from '../routes'
import { setAside } from '../openTables/activeTables'
import { offerTable } from '../openTables/heldSeat'
import { isOthers, isOwn } from '../self'
import type { TableSession } from '../session'
import { generateBuyInInfoResponse } from './buyIn'
import { shufflePlayerSeats, turnToSeat, updateLoggedInUserInfo } from './rotation'

/** A server that has nothing to complain of may leave the code out. */
const codeOf = (code: number | undefined) => num(code || 0, -1)

/** From an empty seat to a player with chips, and the picture that he chooses there. */
export const seatingRoutes: TableRoutes = {
  UserSeatActionResponse(table, message) {
    if (!isFilled(table.boardModel)) return false
    if (seatActions[message.actionPerformed]?.(table, message) === false) return false
    const { userId, tableIndex, actionPerformed, header } = message
    return { extra: { userId, tableIndex, actionPerformed, header: codeOf(header), message: text(message.message) } }
  },

  /** The answer to the own buy-in. Told of somebody else, he comes like anybody. */
  JoinTableResponse(table, message) {
    const { userId, tableIndex } = message
    const errorCode = codeOf(message.errorCode)
    if (errorCode === 0) sitDown(table, message)
    else refuse(table, message)
    if (isOthers(userId)) return { as: 'UserJoinActionResponse' }
    return { extra: { userId, tableIndex, errorCode, errorMessage: text(message.errorMessage) } }
  },

  /** A tournament seats its player itself. If he sits there already, he only has new chips. */
  UserJoinActionResponse(table, message) {
    const { userId, tableIndex } = message
    const hasCome = isOwn(userId) && !ownSeat(table.boardModel)?.seatModel.isSeatTaken
    sitDown(table, message)
    if (!hasCome) return
    // He may have left the tournament at another table.
    setAside(table.boardId)
    // What he may buy in the tournament stands in no watcher's picture.
    table.refresh()
    return { as: 'JoinTableResponse', extra: { userId, tableIndex, errorCode: 0 } }
  },

  ShuffleSeats({ boardModel }) {
    if (!isFilled(boardModel)) return false
    shufflePlayerSeats(boardModel)
    return { extra: {} }
  },

  AvatarResponse({ boardModel }, message) {
    const player = seatOf(boardModel, num(message.tableIndex, -1))
    if (!player) return false
    player.avatar = resolveAvatarUrl(message)
    return { as: 'AvatarUpdateResponse', extra: message }
  },
}

const seatActions: Record<SeatAction, (table: TableSession, message: UserSeatActionResponse) => Outcome> = {
  reservedaction({ boardModel: board }, message) {
    const { header } = message
    if (header) vacate(board, message)
    else seatPlayer(board, generatePlayerModel(board, { ...message, isReserved: true }))
    if (!isOwn(message.userId)) return
    board.buyInInfo.totalTimer = num(message.reservedTimer)
    board.showGeoRestrictionPopup = false
    board.inSufficientBalance = false
    generateBuyInInfoResponse(board, message)
    answerReservation(board, message)
  },

  reservedcancelaction(table, message) {
    vacate(table.boardModel, message)
    if (isOwn(message.userId)) closeBuyIn(table)
    updateLoggedInUserInfo(table.boardModel)
  },

  /** The countdown of a reservation. Only its first word is news; from then on the own clock runs. */
  reservedtimeraction(table, message) {
    const board = table.boardModel
    const { buyInInfo, boardInfo } = board
    const { userId, tableIndex } = message
    const reservedTimer = num(message.reservedTimer)
    const isSelf = isOwn(userId)
    if (reservedTimer === boardInfo.playerHandTime) {
      if (isSelf) buyInInfo.showPopUp = true
    } else {
      if (!buyInInfo.showPopUp) return false
      const seat = seatOf(board, num(tableIndex, -1))
      if (!message.header && seat?.userId === 0)
        seatPlayer(board, generatePlayerModel(board, { ...message, isReserved: true }))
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
    const seat = seatOf(board, num(tableIndex, -1))
    if (seat) Object.assign(seat.seatModel, { isSitOut, isWaitingBB: false })
    if (!isOwn(userId)) return
    board.autobbButton = { active: false, selected: false }
    board.waitingTable = { active: false, selected: false }
    board.sitoutJoinButton = isSitOut
    board.sitoutStatus = isSitOut
  },

  backaction({ boardModel: board }, { userId, tableIndex, autoPostBB, autoPostBBButtonClicked }) {
    const isWaitingBB = board.lobbyId !== StaticKey.LOBBY_TOURNAMENT_ID && !!autoPostBB && !autoPostBBButtonClicked
    const seat = seatOf(board, num(tableIndex, -1))
    if (seat) Object.assign(seat.seatModel, { isSitOut: false, isWaitingBB })
    if (!isOwn(userId)) return
    if (autoPostBB) board.autobbButton = { active: true, selected: !!autoPostBBButtonClicked }
    board.sitoutJoinButton = false
    board.sitoutStatus = false
  },
}

/** What became of the own reservation; without a complaint the buy-in opens. */
function answerReservation(board: BoardModel, { header, message }: UserSeatActionResponse) {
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
      board.serverMessage = { message: text(message), messageId: header }
      break
    default:
      board.seatAlreadyReserved = false
      board.buyInInfo.showPopUp = true
      // Refused for a reason that only the server knows: nothing is held for him.
      if (header) return
      board.buyInInfo.active = true
      offerTable(board)
  }
}

type Leaver = Pick<UserSeatActionResponse, 'tableIndex' | 'userId'> & { status?: number }

/** Empties a seat, unless another player holds it: a refusal names the seat that was asked for. */
function vacate(board: BoardModel, leaver: Leaver) {
  const holder = seatOf(board, num(leaver.tableIndex, -1))?.userId
  if (holder === 0 || holder === num(leaver.userId)) seatPlayer(board, emptyPlayerModel(board, leaver))
}

function closeBuyIn({ boardModel, coreGameHandler }: TableSession) {
  coreGameHandler.stopBuyInTimer()
  boardModel.buyInInfo.showPopUp = false
  boardModel.buyInInfo.active = false
}

function refuse(table: TableSession, message: Leaver) {
  if (!isFilled(table.boardModel)) return
  vacate(table.boardModel, message)
  if (!isOthers(message.userId)) closeBuyIn(table)
  updateLoggedInUserInfo(table.boardModel)
}

function sitDown(table: TableSession, message: Partial<JoinFields>) {
  const board = table.boardModel
  if (!isFilled(board)) return
  const { userId, tableIndex } = message
  const isLate = isInHand(board, message)
  const isSeated = isLate || seatPlayer(board, generatePlayerModel(board, message))
  if (isSeated && isOwn(userId)) takePart(table, isLate ? { tableIndex } : message)
  updateLoggedInUserInfo(board)
}

/** The deal may come before the word that he has sat down, and knows more of him. */
function isInHand(board: BoardModel, { userId, tableIndex }: Partial<JoinFields>) {
  const seat = seatOf(board, num(tableIndex, -1))
  return board.boardInfo.playGroupId > 0 && seat?.userId === num(userId) && seat.playerCardModel.cards.length > 0
}

/** The own player is no watcher any more. The table turns to him, and every bet is drawn anew at its place. */
function takePart(table: TableSession, { tableIndex, autoPostBB, autoPostBBButtonClicked }: Partial<JoinFields>) {
  const board = table.boardModel
  for (const { chipModel } of board.players) {
    if (isCollected(chipModel)) chipModel.chipValue = 0
    chipModel.chipState = ChipState.USERJOIN
  }
  turnToSeat(board, num(tableIndex, -1))
  closeBuyIn(table)
  table.result = undefined
  board.autobbButton = { active: autoPostBB === 1, selected: !!autoPostBBButtonClicked }
  board.spectatorTable = false
  board.enableSitOutInMenu = true
  board.playerStatus = { isPlaying: true, playerInGame: true }
}
