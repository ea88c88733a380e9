import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { num, type Num } from '#poker/core/num'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { tellLobby } from '#poker/desktop/windowMessages'
import type { BoardModel } from '../boardModel'
import { cardsOf, ownSeat } from '../players'

/** Keeps the records of the open tables in step with their hands: the strip shows tables that are not in front. */

type Pots = { potAmount?: Num; totalPotAmount?: Num }

/** Compares strictly: the server's room ids are numbers. */
export const findTableIndex = (roomId: unknown) =>
  StaticKey.ACTIVE_TABLES_DATA.findIndex((table) => table.roomId === roomId)

export const recordOf = (roomId: unknown): ActiveTableModel | undefined =>
  StaticKey.ACTIVE_TABLES_DATA[findTableIndex(roomId)]

const potOf = ({ potAmount, totalPotAmount }: Pots) => num(potAmount) || num(totalPotAmount)

/** At a desk the lobby brings the windows forward, also while its own line is away. */
function setCalling(record: ActiveTableModel, isCalling: boolean) {
  if (record.timerActive === isCalling) return
  record.timerActive = isCalling
  tellLobby({ type: 'calling', boardId: record.boardId, isCalling })
}

/**
 * The seconds in which he can buy in, or buy back into a tournament. The others play on meanwhile, and their turns clear the
 * clocks of all seats.
 */
export function secondsHeld({ buyInInfo, rebuyTimer }: BoardModel) {
  if (buyInInfo.active) return buyInInfo.timer
  const isAsked = rebuyTimer && 'rebuyButton' in rebuyTimer && rebuyTimer.rebuyButton
  return (isAsked && rebuyTimer.timeCounter) || undefined
}

/** `running` while the own turn counts down there; a seat that is held for him calls in the same way. */
export function playerTableTimerResponse(message: Pots & { roomId?: number }, running: boolean, board: BoardModel) {
  const record = recordOf(message.roomId)
  if (!record) return
  const held = secondsHeld(board)
  setCalling(record, running || held !== undefined)
  record.potAmount = potOf(message) || record.potAmount
  record.currentPlayerTimer = held ?? ownSeat(board)?.timerModel.timeCounter ?? record.currentPlayerTimer
}

type TablePicture = Pots & {
  roomId?: number
  playerCards?: string
  smallBlind?: Num | null
  bigBlind?: Num | null
  themeEngineObject?: { frontCardType: number }
}

/** A deal shows the own cards; a reset takes them away and keeps the blinds. A seat that is held calls him through both. */
export function updateActiveTable(message: TablePicture, reset = false, isHeld = false) {
  const record = recordOf(message.roomId)
  if (!record) return
  record.cards = reset ? [] : cardsOf(message.playerCards)
  if (message.themeEngineObject) record.cardThemeIndex = message.themeEngineObject.frontCardType
  record.potAmount = potOf(message)
  // The own turn may have passed while the line was down; where it runs on, its clock says so.
  setCalling(record, isHeld)
  if (reset) return
  record.smallBlind = num(message.smallBlind) || '-'
  record.bigBlind = num(message.bigBlind) || '-'
}

export function updateActiveTableCardIndex(cardThemeIndex: number) {
  for (const table of StaticKey.ACTIVE_TABLES_DATA) table.cardThemeIndex = cardThemeIndex
}

/** Brings a table to the front; no other stays there. */
export function createLobbyAcitveTableModelData({ roomId }: Pick<ActiveTableModel, 'roomId'>) {
  const chosen = recordOf(roomId)
  for (const table of StaticKey.ACTIVE_TABLES_DATA) table.active = table === chosen
}

/** Each tile of the strip hears of its own table only. */
export function tellOpenTables() {
  for (const table of StaticKey.ACTIVE_TABLES_DATA)
    StaticKey.GLOBAL_EMITTER.emit(`${PokerEventNames.UPDATE_ACTIVE_TABLE}_${table.boardId}`, table)
}
