import type { NumberLike } from './toNumber'

/** An open table. The table strip, the carousel and the table's session share this object and change it in place. */
export type ActiveTableModel = {
  /** Whether this table is currently in front. */
  active: boolean
  /** 1 cash, 2 tournament, 4 play money, 7 private. */
  lobbyId: number
  /** Poker variant by number of hole cards: 1 for two, 2 for four, 17 for five, 20 for six. */
  gameId: number
  isRitTable: boolean
  /** The table is waiting for the player: it is their turn, or a seat or a rebuy is reserved for them. */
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
 * Why a table isn't opened automatically: the player is leaving or has left the table, there was no room for another
 * table, or the player only closed the table's window. A tournament counts as left once the player has received the
 * result.
 */
export type AutoOpenBlock = 'leaving' | 'left' | 'no room' | 'closed'
