import type { Stakes } from '../engine/betting'
import type { Card } from '../engine/cards'
import type { LoggedAction } from './Play'

/** A finished hand. Amounts are in cents. */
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
    /** The name that other players see. */
    shownName: string
    position: string
    cards: readonly Card[]
    isShown: boolean
    profit: number
    /** Names of the hands that the player won with, one for each share of a pot. "" if all others had folded. */
    hands: string[]
    openingStack: number
    closingStack: number
  }[]
}
