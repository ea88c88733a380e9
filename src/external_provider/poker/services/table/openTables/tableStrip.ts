import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { toNumber, type NumberLike } from '#poker/core/toNumber'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { sendToLobby } from '#poker/desktop/windowMessages'
import type { BoardModel } from '../boardModel'
import { parseCards, findOwnSeat } from '../players'
import type { TableSession } from '../session'
import { updateWaitingTable } from './activeTables'

/**
 * Functions that find and update the records of the open tables. The table strip draws its tiles from these records.
 */

type Pots = { potAmount?: NumberLike; totalPotAmount?: NumberLike }

/** Compare board ids, not room numbers, because a cash table and a tournament table may have the same room number. */
type WithBoardId = { boardId: string }
export const findOpenTable = ({ boardId }: WithBoardId) =>
  StaticKey.ACTIVE_TABLES_DATA.find((table) => table.boardId === boardId)

/**
 * Returns the table in front. During a swipe, two tables are visible, and this returns the one that was opened first,
 * which may be the neighbour of the table in front.
 */
export const getTableInFront = () => StaticKey.ACTIVE_TABLES_DATA.find(({ active }) => active)

const getPotAmount = ({ potAmount, totalPotAmount }: Pots) => toNumber(potAmount) || toNumber(totalPotAmount)

/** Returns the seconds left to buy in or rebuy, or undefined if neither is offered. */
export function getBuyInSecondsLeft({ buyInInfo, rebuyTimer }: BoardModel) {
  if (buyInInfo.active) return buyInInfo.timer
  const hasRebuyOffer = rebuyTimer && 'rebuyButton' in rebuyTimer && rebuyTimer.rebuyButton
  return (hasRebuyOffer && rebuyTimer.timeCounter) || undefined
}

/**
 * Returns the seconds left for the player to act, buy in or rebuy, or undefined if the table isn't waiting for them.
 * After the player has acted, the table no longer waits for them, even if the server hasn't responded yet.
 */
const getSecondsToAct = (board: BoardModel) =>
  getBuyInSecondsLeft(board) ??
  (board.userActions.actionModel.show && !board.turn.hasActed ? findOwnSeat(board)?.timerModel.timeCounter : undefined)

/**
 * Updates the countdown on the table's tile. On desktop, also notifies the lobby when the countdown starts or ends, so
 * that the lobby can bring the table's window to the front. `isNewCountdown` is false for a countdown that has only
 * been resumed.
 */
export function updateTileCountdown(table: TableSession, isNewCountdown = false) {
  const { boardId, boardModel } = table
  const record = findOpenTable(table)
  const seconds = getSecondsToAct(boardModel)
  const isWaiting = seconds !== undefined
  if (!record || (record.timerActive === isWaiting && record.currentPlayerTimer === (seconds ?? 0))) return
  const reason = !isWaiting ? undefined : boardModel.userActions.actionModel.show ? 'turn' : 'seat'
  record.isSeatHeld = reason === 'seat'
  if (record.timerActive !== isWaiting) {
    sendToLobby({ type: 'tableWaiting', boardId, reason, isNew: isWaiting && isNewCountdown })
    record.timerActive = isWaiting
    updateWaitingTable()
  }
  record.currentPlayerTimer = seconds ?? 0
  emitTileUpdate(record)
}

/** Updates the pot and the countdown on the table's tile after a message. */
export function playerTableTimerResponse(message: Pots & { action: string }, table: TableSession) {
  const record = findOpenTable(table)
  if (record) record.potAmount = getPotAmount(message) || record.potAmount
  updateTileCountdown(table, message.action !== 'InitResponse')
}

type TileFields = Pots & {
  playerCards?: string
  smallBlind?: NumberLike | null
  bigBlind?: NumberLike | null
  themeEngineObject?: { frontCardType: number }
}

/**
 * Stores the player's cards, the pot and the blinds for the table's tile. A reset removes the cards but keeps the
 * blinds.
 */
export function updateActiveTable(table: WithBoardId, message: TileFields, isReset = false) {
  const record = findOpenTable(table)
  if (!record) return
  record.cards = isReset ? [] : parseCards(message.playerCards)
  if (message.themeEngineObject) record.cardThemeIndex = message.themeEngineObject.frontCardType
  record.potAmount = getPotAmount(message)
  if (isReset) return
  record.smallBlind = toNumber(message.smallBlind) || '-'
  record.bigBlind = toNumber(message.bigBlind) || '-'
}

/** Removes the cards from the table's tile. Needed when the player leaves the seat during a hand. */
export function clearTileCards(table: WithBoardId) {
  const record = findOpenTable(table)
  if (!record) return
  record.cards = []
  emitTileUpdate(record)
}

/** Stores the player's card design for the tiles of all open tables. */
export function updateActiveTableCardIndex(cardThemeIndex: number) {
  for (const table of StaticKey.ACTIVE_TABLES_DATA) table.cardThemeIndex = cardThemeIndex
}

/** Marks this table as visible, and all others as hidden. */
export function createLobbyAcitveTableModelData(table: WithBoardId) {
  const visibleTable = findOpenTable(table)
  for (const table of StaticKey.ACTIVE_TABLES_DATA) table.active = table === visibleTable
}

const emitTileUpdate = (table: ActiveTableModel) =>
  StaticKey.GLOBAL_EMITTER.emit(`${PokerEventNames.UPDATE_ACTIVE_TABLE}_${table.boardId}`, table)

export function emitAllTileUpdates() {
  updateWaitingTable()
  StaticKey.ACTIVE_TABLES_DATA.forEach(emitTileUpdate)
}
