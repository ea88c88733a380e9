import type { Num } from './num'

/** One open table. The record is shared: the strip, the carousel and the table's session change it in place. */
export type ActiveTableModel = {
  /** The table in front. */
  active: boolean
  /** 1 cash, 2 tournament, 4 play money, 7 private. */
  lobbyId: number
  /** 1, 2, 17 or 20: two, four, five or six hole cards. */
  gameId: number
  isRitTable: boolean
  /** The table asks its player: his own turn runs, or a seat or a rebuy is held for him. */
  timerActive: boolean
  /** It is a seat or a rebuy, no turn. */
  isSeatHeld?: boolean
  cardThemeIndex: number
  cards: string[]
  /** Seconds left of that. */
  currentPlayerTimer: number
  potAmount: Num
  roomId: number
  maxPlayers: number
  /** The room's number, for tournaments "<tournament>T<room>"; always a text. */
  boardId: string
  tournamentName: string
  /** "-" when the table has not told its blinds. */
  smallBlind: Num
  bigBlind: Num
  serverURL: string
  coinType?: Num
  groupId?: Num
  tournamentId?: number
}

/**
 * Why a table doesn't open by itself: he has said goodbye there, the server has heard it or has told him his result, there
 * was no room for it, or he has only closed its window.
 */
export type WhyAside = 'leaving' | 'left' | 'no room' | 'closed'
