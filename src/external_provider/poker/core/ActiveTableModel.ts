import type { NumberLike } from './toNumber'

/** An open table. The table strip, the carousel and the table's session share this object and change it in place. */
export type ActiveTableModel = {
  /**
   * Whether the table is visible on the game screen. During a swipe, this is true for two tables. Stays true while the
   * lobby covers the table.
   */
  active: boolean
  /** 1 cash, 2 tournament, 4 play money, 7 private. */
  lobbyId: number
  /** The poker variant: see `GameId`. */
  gameId: number
  isRitTable: boolean
  /** The table is waiting for the player to act, to buy in at a reserved seat, or to decide about a rebuy. */
  timerActive: boolean
  /** The table is waiting for a buy-in or a rebuy, not for a turn. */
  isSeatHeld?: boolean
  cardThemeIndex: number
  cards: string[]
  /** Seconds left for the turn, the buy-in or the rebuy. */
  currentPlayerTimer: number
  potAmount: NumberLike
  roomId: number
  maxPlayers: number
  /** The room id, or "<tournament id>T<room id>" for a tournament table. */
  boardId: string
  tournamentName: string
  /** "-" if the table hasn't sent its blinds. */
  smallBlind: NumberLike
  bigBlind: NumberLike
  serverURL: string
  coinType?: NumberLike
  groupId?: NumberLike
  tournamentId?: number
}

/**
 * Why a table isn't opened automatically. "leaving" and "left": the player is leaving or has left the table, or has
 * received their tournament result. "no room": the table limit was reached. "closed": the player closed the table's
 * window, but didn't leave the table.
 */
export type AutoOpenBlock = 'leaving' | 'left' | 'no room' | 'closed'
