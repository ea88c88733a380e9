import { openHand, playerAt, STRADDLER } from '../engine/betting'
import { readCards } from '../engine/cards'
import { deal, type FixedCards } from '../engine/deck'
import type { CashTable } from './CashTable'
import { askAnew } from './choices'
import type { FixedHand } from './options'
import { takeStacks, type Play } from './Play'
import type { Player } from './Player'

/** Whoever sits out of a tournament pays his blinds all the same. */
export const ready = ({ players, tournament }: CashTable) =>
  players.filter(({ reservation, isSitOut, stack }) => !reservation && (!isSitOut || tournament) && stack > 0)

/**
 * The players of the next hand, from the left of the button round to the button itself. Whoever paid the big blind last
 * pays the small one, or the next player if he has gone, and the big blind goes on by one: nobody pays it twice in a row.
 */
function line(table: CashTable): Player[] {
  const inOrder = ready(table)
  const { wonButton } = table
  // With two players the button posts the small blind, else his neighbour does.
  const from = wonButton === undefined ? table.bigBlind : wonButton + (inOrder.length > 2 ? 1 : 0)
  const next = inOrder.findIndex(({ seat }) => seat >= from)
  // At a new table the first player has the button.
  const first = from < 0 ? Math.min(1, inOrder.length - 2) : Math.max(0, next)
  const [small, big, ...others] = [...inOrder.slice(first), ...inOrder.slice(0, first)] as [Player, Player]
  // Somebody who waits for the big blind comes in with it, or when nobody else is there to play.
  const isIn = ({ waitsForBigBlind }: Player) => !waitsForBigBlind
  const rest = inOrder.filter(isIn).length < 2 ? others : others.filter(isIn)
  return rest.length ? [small, big, ...rest] : [big, small]
}

function fixedCards({ holeCards = {}, board = '', secondBoard = '' }: FixedHand): FixedCards {
  const hands = Object.entries(holeCards).map(([seat, codes]) => [seat, readCards(codes)] as const)
  return { holeCards: Object.fromEntries(hands), board: readCards(board), secondBoard: readCards(secondBoard) }
}

/** Shuffles, takes the blinds and gives everybody his cards. */
export function dealHand(table: CashTable): Play {
  const players = line(table)
  const laidOut = table.options.hands?.[table.handsPlayed] ?? {}
  const seats = players.map(({ seat }) => seat)
  const cards = deal(seats, table.variant.holeCards, table.chance, fixedCards(laidOut))
  const isStraddled = hasStraddle(table, players)
  // Whoever pays a blind in his turn owes no other.
  const posts = players.map(({ postsBigBlind }, place) => postsBigBlind && place > (isStraddled ? STRADDLER : 1))
  const hand = openHand(
    players.map(({ seat, stack }, place) => ({ seat, stack, cards: cards.holeCards[place]!, posts: posts[place] })),
    table.stakes,
    isStraddled,
  )
  table.handsPlayed += 1
  table.bigBlind = hand.bigBlindSeat
  const play: Play = {
    id: table.roomId * 1_000_000 + table.handsPlayed,
    dealtAt: Date.now(),
    button: seats.at(-1)!,
    hand,
    deal: cards,
    dealt: new Map(players.map((player) => [player.seat, player])),
    line: players.map((player) => ({ seat: player.seat, player, opening: player.stack })),
    lastActions: new Map(),
    log: [],
    script: Object.fromEntries(Object.entries(laidOut.actions ?? {}).map(([seat, actions]) => [seat, [...actions]])),
    turn: null,
    next: null,
    isFlipped: false,
    sharedCards: null,
    isSettled: false,
  }
  table.play = play
  for (const player of table.players) player.hasMissedDeal ||= player.isSitOut
  for (const player of players) {
    player.hasMissedDeal = player.waitsForBigBlind = player.postsBigBlind = false
    askAnew(player)
    player.shownCards = []
    player.timeBank = Math.min(table.timeBankSeconds, player.timeBank + 1)
  }
  logBlind(play, hand.smallBlindSeat, 'SB')
  logBlind(play, hand.bigBlindSeat, 'BB')
  if (isStraddled) logBlind(play, seats[STRADDLER]!, 'STRADDLE')
  for (const [place, seat] of seats.entries()) if (posts[place]) logBlind(play, seat, 'BB')
  takeStacks(play)
  return play
}

function hasStraddle({ options, stakes }: CashTable, players: readonly Player[]) {
  const player = players[STRADDLER]
  return options.straddle === true && !!player?.straddles && player.stack > stakes.bigBlind * 2
}

function logBlind(play: Play, seat: number, action: 'SB' | 'BB' | 'STRADDLE') {
  const { userId } = play.dealt.get(seat)!.account
  const amount = playerAt(play.hand, seat).bet
  play.log.push({ round: 0, seat, userId, action, isRaise: false, amount })
}
