import { playerAt, playersIn, wholeChips, type Hand } from './betting'
import type { Card } from './cards'
import type { HandName } from '#poker/core/HAND_NAMES'
import { bestHand, handName } from './handRank'
import { halved, potsOf, type Pot } from './pots'

export type Share = {
  amount: number
  pot: number
  seat: number
  /** The winner's stack once this share is paid. */
  stack: number
  /** Empty when everybody else has folded. */
  hand: HandName | ''
  secondBoard: boolean
}

/** One board's side of the result. */
export type BoardResult = {
  /** Won less put in, by seat number. */
  profit: Map<number, number>
  /** The cards the winning hands are made of, on the board and in the hands. */
  winningCards: Card[]
}

export type Showdown = { shares: Share[]; boards: BoardResult[] }

export const collectedPots = (hand: Hand) =>
  potsOf(hand.players.map(({ seat, total, bet, folded }) => ({ seat, amount: total - bet, folded })))
export const allPots = (hand: Hand) =>
  potsOf(hand.players.map(({ seat, total, folded }) => ({ seat, amount: total, folded })))

/** Pays the pots into the winners' stacks: one board, or two when the hand is run twice. */
export function payOut(hand: Hand, boards: readonly (readonly Card[])[]): Showdown {
  const pots = allPots(hand)
  for (const pot of pots) if (pot.uncalled) playerAt(hand, pot.seats[0]!).stack += pot.amount
  const runs: Pot[][] = boards.length === 2 ? halved(pots) : [pots]
  const shares: Share[] = []
  const results = runs.map((run, place) => payBoard(hand, run, boards[place]!, place === 1, shares))
  chargeBoards(hand, pots, results)
  return { shares, boards: results }
}

function payBoard(hand: Hand, pots: Pot[], board: readonly Card[], secondBoard: boolean, shares: Share[]): BoardResult {
  const contested = playersIn(hand).length > 1
  const hands = new Map(contested ? playersIn(hand).map(({ seat, cards }) => [seat, bestHand(cards, board)]) : [])
  const result: BoardResult = { profit: new Map(hand.players.map(({ seat }) => [seat, 0])), winningCards: [] }
  const winning = new Set<Card>()
  pots.forEach((pot, place) => {
    if (pot.uncalled || pot.amount === 0) return
    const top = Math.max(...pot.seats.map((seat) => hands.get(seat)?.score ?? 0))
    const winners = pot.seats.filter((seat) => (hands.get(seat)?.score ?? 0) === top)
    const part = wholeChips(pot.amount / winners.length, hand.stakes)
    // Players stand in order from the left of the button, and so they get the odd chips, one each.
    let odd = pot.amount - part * winners.length
    winners.forEach((seat) => {
      const player = playerAt(hand, seat)
      const amount = part + Math.min(odd, hand.stakes.chip ?? 1)
      odd -= amount - part
      player.stack += amount
      result.profit.set(seat, result.profit.get(seat)! + amount)
      for (const card of hands.get(seat)?.cards ?? []) winning.add(card)
      shares.push({ amount, pot: place, seat, stack: player.stack, hand: contested ? handName(top) : '', secondBoard })
    })
  })
  result.winningCards = [...winning]
  return result
}

/** Takes what each player put in off his winnings; of two boards the first bears an odd cent. */
function chargeBoards(hand: Hand, pots: readonly Pot[], boards: readonly BoardResult[]) {
  for (const { seat, total } of hand.players) {
    const returned = pots.find((pot) => pot.uncalled && pot.seats[0] === seat)?.amount ?? 0
    let left = total - returned
    boards.forEach(({ profit }, place) => {
      const charge = Math.ceil(left / (boards.length - place))
      profit.set(seat, profit.get(seat)! - charge)
      left -= charge
    })
  }
}
