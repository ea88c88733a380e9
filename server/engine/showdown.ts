import { getPlayerAtSeat, getRemainingPlayers, roundDownToChips, type Hand } from './betting'
import type { Card } from './cards'
import type { HandName } from '#poker/core/HAND_NAMES'
import { findBestHand, getHandName } from './handRank'
import { splitBetweenBoards, splitIntoPots, type Pot } from './pots'

export type Share = {
  amount: number
  /** Index of the pot: 0 for the main pot, then the side pots. */
  pot: number
  seat: number
  /** The winner's stack after this share is paid. */
  stack: number
  /** The winning hand; empty if all others have folded. */
  hand: HandName | ''
  isSecondBoard: boolean
}

/** The result of a hand on one board. */
export type BoardResult = {
  /**
   * Chips won on this board minus chips put in, by seat number. With two boards, each counts half of the chips put in.
   */
  profit: Map<number, number>
  /** Cards of the winning hands, from the board and from the players. */
  winningCards: Card[]
}

export type Showdown = { shares: Share[]; boards: BoardResult[] }

export const getCollectedPots = (hand: Hand) =>
  splitIntoPots(hand.players.map(({ seat, total, bet, folded }) => ({ seat, amount: total - bet, folded })))
export const getAllPots = (hand: Hand) =>
  splitIntoPots(hand.players.map(({ seat, total, folded }) => ({ seat, amount: total, folded })))

/** Pays the pots to the winners. There are two boards if the hand is run twice. */
export function payOutPots(hand: Hand, boards: readonly (readonly Card[])[]): Showdown {
  const pots = getAllPots(hand)
  for (const pot of pots) if (pot.uncalled) getPlayerAtSeat(hand, pot.seats[0]!).stack += pot.amount
  const potsByBoard: Pot[][] = boards.length === 2 ? splitBetweenBoards(pots) : [pots]
  const shares: Share[] = []
  const results = potsByBoard.map((boardPots, index) =>
    payOutBoard(hand, boardPots, boards[index]!, index === 1, shares),
  )
  subtractBetsFromProfit(hand, pots, results)
  return { shares, boards: results }
}

/** Pays the pots of one board, and adds each payment to `shares`. */
function payOutBoard(
  hand: Hand,
  pots: Pot[],
  board: readonly Card[],
  isSecondBoard: boolean,
  shares: Share[],
): BoardResult {
  const contested = getRemainingPlayers(hand).length > 1
  const hands = new Map(
    contested ? getRemainingPlayers(hand).map(({ seat, cards }) => [seat, findBestHand(cards, board)]) : [],
  )
  const result: BoardResult = { profit: new Map(hand.players.map(({ seat }) => [seat, 0])), winningCards: [] }
  const winningCards = new Set<Card>()
  pots.forEach((pot, index) => {
    if (pot.uncalled || pot.amount === 0) return
    const bestScore = Math.max(...pot.seats.map((seat) => hands.get(seat)?.score ?? 0))
    const winners = pot.seats.filter((seat) => (hands.get(seat)?.score ?? 0) === bestScore)
    const share = roundDownToChips(pot.amount / winners.length, hand.stakes)
    // The winners are in order, starting left of the button. The first ones get the odd chips, one each.
    let remainder = pot.amount - share * winners.length
    winners.forEach((seat) => {
      const player = getPlayerAtSeat(hand, seat)
      const amount = share + Math.min(remainder, hand.stakes.chip ?? 1)
      remainder -= amount - share
      player.stack += amount
      result.profit.set(seat, result.profit.get(seat)! + amount)
      for (const card of hands.get(seat)?.cards ?? []) winningCards.add(card)
      shares.push({
        amount,
        pot: index,
        seat,
        stack: player.stack,
        hand: contested ? getHandName(bestScore) : '',
        isSecondBoard,
      })
    })
  })
  result.winningCards = [...winningCards]
  return result
}

/**
 * Subtracts the chips that each player has put in from their profit, except an uncalled bet. With two boards, half is
 * subtracted on each, and any odd cent on the first.
 */
function subtractBetsFromProfit(hand: Hand, pots: readonly Pot[], boards: readonly BoardResult[]) {
  for (const { seat, total } of hand.players) {
    const returned = pots.find((pot) => pot.uncalled && pot.seats[0] === seat)?.amount ?? 0
    let remaining = total - returned
    boards.forEach(({ profit }, index) => {
      const charge = Math.ceil(remaining / (boards.length - index))
      profit.set(seat, profit.get(seat)! - charge)
      remaining -= charge
    })
  }
}
