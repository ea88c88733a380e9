import type { Stakes } from '../engine/betting'
import type { Card } from '../engine/cards'
import type { LoggedAction } from './Play'

/** A hand that is over. Amounts are in cents. */
export type PlayedHand = {
  id: number
  endedAt: number
  stakes: Stakes
  pot: number
  board: Card[]
  secondBoard: Card[] | null
  log: readonly LoggedAction[]
  players: {
    userId: number
    userName: string
    /** What the others know him by. */
    shownName: string
    position: string
    cards: readonly Card[]
    isShown: boolean
    profit: number
    /** What he won with, one name for each pot. */
    hands: string[]
    opening: number
    closing: number
  }[]
}
