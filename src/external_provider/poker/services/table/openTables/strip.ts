import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { num, type Num } from '#poker/core/num'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { tellLobby } from '#poker/desktop/windowMessages'
import type { BoardModel } from '../boardModel'
import { cardsOf, ownSeat } from '../players'
import type { TableSession } from '../session'
import { tellPages } from './activeTables'

/** Keeps the records of the open tables in step with their hands: the strip shows tables that are not in front. */

type Pots = { potAmount?: Num; totalPotAmount?: Num }

/** Two tournaments, or one and a cash table, may number their rooms alike: a table is known by its board id. */
type Known = { boardId: string }
export const recordAt = ({ boardId }: Known) => StaticKey.ACTIVE_TABLES_DATA.find((table) => table.boardId === boardId)

export const tableInFront = () => StaticKey.ACTIVE_TABLES_DATA.find(({ active }) => active)

const potOf = ({ potAmount, totalPotAmount }: Pots) => num(potAmount) || num(totalPotAmount)

/**
 * The seconds in which he can buy in, or buy back into a tournament. The others play on meanwhile, and their turns clear the
 * clocks of all seats.
 */
export function secondsHeld({ buyInInfo, rebuyTimer }: BoardModel) {
  if (buyInInfo.active) return buyInInfo.timer
  const isAsked = rebuyTimer && 'rebuyButton' in rebuyTimer && rebuyTimer.rebuyButton
  return (isAsked && rebuyTimer.timeCounter) || undefined
}

/** For how many seconds the table still asks its player, to take a seat that it holds for him or to act; if it asks him. */
const secondsToAnswer = (board: BoardModel) =>
  secondsHeld(board) ?? (board.userActions.actionModel.show ? ownSeat(board)?.timerModel.timeCounter : undefined)

/** The table's tile counts these seconds. At a desk the lobby hears when they begin and end, and brings the window forward. */
export function showQuestion(table: TableSession, isNew = false) {
  const { boardId, boardModel } = table
  const record = recordAt(table)
  const seconds = secondsToAnswer(boardModel)
  const isAsking = seconds !== undefined
  if (!record || (record.timerActive === isAsking && record.currentPlayerTimer === (seconds ?? 0))) return
  const question = !isAsking ? undefined : boardModel.userActions.actionModel.show ? 'turn' : 'seat'
  record.isSeatHeld = question === 'seat'
  if (record.timerActive !== isAsking) {
    tellLobby({ type: 'asking', boardId, question, isNew: isAsking && isNew })
    record.timerActive = isAsking
    tellPages()
  }
  record.currentPlayerTimer = seconds ?? 0
  tellTile(record)
}

/** What a message has changed of the table's pot and question. One that comes with the whole picture is an old one. */
export function playerTableTimerResponse(message: Pots & { action: string }, table: TableSession) {
  const record = recordAt(table)
  if (record) record.potAmount = potOf(message) || record.potAmount
  showQuestion(table, message.action !== 'InitResponse')
}

type TablePicture = Pots & {
  playerCards?: string
  smallBlind?: Num | null
  bigBlind?: Num | null
  themeEngineObject?: { frontCardType: number }
}

/** A deal shows the own cards; a reset takes them away and keeps the blinds. */
export function updateActiveTable(table: Known, message: TablePicture, reset = false) {
  const record = recordAt(table)
  if (!record) return
  record.cards = reset ? [] : cardsOf(message.playerCards)
  if (message.themeEngineObject) record.cardThemeIndex = message.themeEngineObject.frontCardType
  record.potAmount = potOf(message)
  if (reset) return
  record.smallBlind = num(message.smallBlind) || '-'
  record.bigBlind = num(message.bigBlind) || '-'
}

/** He has got up, perhaps in the middle of a hand. */
export function dropCards(table: Known) {
  const record = recordAt(table)
  if (!record) return
  record.cards = []
  tellTile(record)
}

export function updateActiveTableCardIndex(cardThemeIndex: number) {
  for (const table of StaticKey.ACTIVE_TABLES_DATA) table.cardThemeIndex = cardThemeIndex
}

/** Brings a table to the front; no other stays there. */
export function createLobbyAcitveTableModelData(table: Known) {
  const chosen = recordAt(table)
  for (const table of StaticKey.ACTIVE_TABLES_DATA) table.active = table === chosen
}

/** Each tile of the strip hears of its own table only. */
const tellTile = (table: ActiveTableModel) =>
  StaticKey.GLOBAL_EMITTER.emit(`${PokerEventNames.UPDATE_ACTIVE_TABLE}_${table.boardId}`, table)

export function tellOpenTables() {
  tellPages()
  StaticKey.ACTIVE_TABLES_DATA.forEach(tellTile)
}
