import { HOLE_CARD_COUNTS } from '#poker/core/pokerVariants'
import { startHand, getPlayerAtSeat, STRADDLER_INDEX } from '../engine/betting'
import { parseCards } from '../engine/cards'
import { dealCards, type FixedCards } from '../engine/deck'
import type { CashTable } from './CashTable'
import { resetForNewDecision } from './actionOptions'
import type { FixedHand } from './options'
import { copyStacksToSeats, type Play } from './Play'
import type { Player } from './Player'

/** Returns the players who can be dealt in. In a tournament, players who sit out are also dealt in and pay blinds. */
export const getPlayersReadyToDeal = ({ players, tournament }: CashTable) =>
  players.filter(({ reservation, isSitOut, stack }) => !reservation && (!isSitOut || tournament) && stack > 0)

/**
 * Returns the players of the next hand, starting left of the button and ending with the button. The player who last
 * paid the big blind now pays the small blind, so that no player pays the big blind twice in a row. If that player
 * isn't dealt in, the next one takes their place. In some tournaments, the winner of the last hand gets the button
 * instead.
 */
function getDealingOrder(table: CashTable): Player[] {
  const players = getPlayersReadyToDeal(table)
  const { nextButtonSeat } = table
  // With two players the button posts the small blind, otherwise the player to the left of the button.
  const fromSeat = nextButtonSeat === undefined ? table.lastBigBlindSeat : nextButtonSeat + (players.length > 2 ? 1 : 0)
  const nextIndex = players.findIndex(({ seat }) => seat >= fromSeat)
  // At a new table the first player has the button.
  const firstIndex = fromSeat < 0 ? Math.min(1, players.length - 2) : Math.max(0, nextIndex)
  const [small, big, ...otherPlayers] = [...players.slice(firstIndex), ...players.slice(0, firstIndex)] as [
    Player,
    Player,
  ]
  // Players who wait for the big blind are dealt in when they have to pay a blind, or if there aren't enough others.
  const isDealtIn = ({ waitsForBigBlind }: Player) => !waitsForBigBlind
  const otherDealtPlayers = players.filter(isDealtIn).length < 2 ? otherPlayers : otherPlayers.filter(isDealtIn)
  return otherDealtPlayers.length ? [small, big, ...otherDealtPlayers] : [big, small]
}

function parseFixedCards({ holeCards = {}, board = '', secondBoard = '' }: FixedHand): FixedCards {
  const hands = Object.entries(holeCards).map(([seat, codes]) => [seat, parseCards(codes)] as const)
  return { holeCards: Object.fromEntries(hands), board: parseCards(board), secondBoard: parseCards(secondBoard) }
}

/** Starts a hand: deals the cards, and collects the antes, the blinds and the straddle. */
export function dealHand(table: CashTable): Play {
  const players = getDealingOrder(table)
  const fixedHand = table.options.hands?.[table.handsPlayed] ?? {}
  const seats = players.map(({ seat }) => seat)
  const deal = dealCards(seats, HOLE_CARD_COUNTS[table.options.gameId], table.cardRandom, parseFixedCards(fixedHand))
  const isStraddled = hasStraddle(table, players)
  // A player who pays a blind or a straddle anyway doesn't have to post another blind.
  const postsBlind = players.map(
    ({ postsBigBlind }, index) => postsBigBlind && index > (isStraddled ? STRADDLER_INDEX : 1),
  )
  const hand = startHand(
    players.map(({ seat, stack }, index) => ({
      seat,
      stack,
      cards: deal.holeCards[index]!,
      postsBigBlind: postsBlind[index],
    })),
    table.stakes,
    isStraddled,
  )
  for (const player of players) resetForNewDecision(table, player)
  table.handsPlayed += 1
  table.lastBigBlindSeat = hand.bigBlindSeat
  const play: Play = {
    id: table.roomId * 1_000_000 + table.handsPlayed,
    dealtAt: performance.now(),
    button: seats.at(-1)!,
    hand,
    deal,
    dealtPlayers: new Map(players.map((player) => [player.seat, player])),
    initialPlayers: players.map((player) => ({ seat: player.seat, player, openingStack: player.stack })),
    lastActions: new Map(),
    log: [],
    script: Object.fromEntries(Object.entries(fixedHand.actions ?? {}).map(([seat, actions]) => [seat, [...actions]])),
    turn: null,
    cancelNextStep: null,
    isFlipped: false,
    sharedCards: null,
    isSettled: false,
  }
  table.play = play
  for (const player of table.players) player.hasMissedDeal ||= player.isSitOut
  for (const player of players) {
    player.hasMissedDeal = player.waitsForBigBlind = player.postsBigBlind = false
    player.shownCards = []
    player.timeBank = Math.min(table.timeBankSeconds, player.timeBank + 1)
  }
  logBlind(play, hand.smallBlindSeat, 'SB')
  logBlind(play, hand.bigBlindSeat, 'BB')
  if (isStraddled) logBlind(play, seats[STRADDLER_INDEX]!, 'STRADDLE')
  for (const [index, seat] of seats.entries()) if (postsBlind[index]) logBlind(play, seat, 'BB')
  copyStacksToSeats(play)
  return play
}

function hasStraddle({ stakes }: CashTable, players: readonly Player[]) {
  const player = players[STRADDLER_INDEX]
  return !!player?.straddles && player.stack > stakes.bigBlind * 2
}

function logBlind(play: Play, seat: number, action: 'SB' | 'BB' | 'STRADDLE') {
  const { userId } = play.dealtPlayers.get(seat)!.account
  const amount = getPlayerAtSeat(play.hand, seat).bet
  play.log.push({ round: 0, seat, userId, action, isRaise: false, amount })
}
