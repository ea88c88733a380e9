import type { HandHistoryResponse, HandRecord } from '#poker/services/protocol/account'
import { inMoney } from '../accounts'
import { playerAt, playersIn, potOf } from '../engine/betting'
import { cardCode, HIDDEN_CARD } from '../engine/cards'
import type { Showdown } from '../engine/showdown'
import type { CashTable } from './CashTable'
import { faceOf } from './faces'
import { boardOf, secondBoardOf, type Play } from './Play'
import type { PlayedHand } from './PlayedHand'
import { countHand } from './statistics'

const HANDS_KEPT = 200
const HANDS_PER_PAGE = 10
const STRANGER = 0
const ROUNDS = ['PREFLOP', 'FLOP', 'TURN', 'RIVER']

/** Positions from the left of the button round to it. */
function positions(count: number): string[] {
  if (count === 2) return ['BB', 'BTN']
  const middle = Array.from({ length: count - 3 }, (_, place) => {
    if (place === 0) return 'UTG'
    return place === count - 4 ? 'CO' : 'MP'
  })
  return ['SB', 'BB', ...middle, 'BTN']
}

/** Writes a settled hand down: for the hand history and for everybody's figures. */
export function keepHand(table: CashTable, play: Play, { shares, boards }: Showdown, shown: ReadonlySet<number>) {
  const { hand, line } = play
  const names = positions(line.length)
  const isContested = playersIn(hand).length > 1
  const players = line.map(({ seat, player, opening }, place) => {
    const won = shares.filter((share) => share.seat === seat)
    const profit = boards.reduce((sum, board) => sum + board.profit.get(seat)!, 0)
    const { cards, folded, total } = playerAt(hand, seat)
    const { session, account } = player
    session.played += 1
    session.won += won.length > 0 ? 1 : 0
    session.bet += total
    session.profit += profit
    session.flopsSeen += hand.round > 0 && !foldedBeforeFlop(play, account.userId) ? 1 : 0
    return {
      account,
      isIn: !folded,
      won: won.length > 0,
      userId: account.userId,
      userName: account.userName,
      shownName: faceOf(table, player, STRANGER).userName,
      position: names[place]!,
      cards,
      isShown: shown.has(seat),
      profit,
      hands: won.map((share) => share.hand.toUpperCase().replaceAll(' ', '_')),
      opening,
      closing: opening + profit,
    }
  })
  countHand(play.log, players, hand.round, isContested)
  table.history.push({
    id: play.id,
    endedAt: Date.now(),
    stakes: hand.stakes,
    pot: potOf(hand),
    board: boardOf(play),
    secondBoard: secondBoardOf(play),
    log: play.log,
    players: players.map(({ account: _account, isIn: _isIn, won: _won, ...player }) => player),
  })
  if (table.history.length > HANDS_KEPT) table.history.shift()
}

const foldedBeforeFlop = ({ log }: Play, user: number) =>
  log.some(({ round, userId, action }) => round === 0 && userId === user && action === 'FOLD')

/** A hand as one of its players may see it afterwards. */
function recordFor(hand: PlayedHand, reader: number): HandRecord {
  const own = hand.players.find(({ userId }) => userId === reader)!
  const of = (userId: number) => hand.players.find((player) => player.userId === userId)!
  const nameOf = (player: PlayedHand['players'][number]) => (player === own ? player.userName : player.shownName)
  const rounds = ROUNDS.map((name, round) => [name, hand.log.filter((action) => action.round === round)] as const)
  return {
    handId: hand.id,
    totalPot: inMoney(hand.pot),
    communityCards: hand.board.map(cardCode),
    communityCardsRIT: (hand.secondBoard ?? []).map(cardCode),
    playerDetails: hand.players.map((player) => ({
      username: nameOf(player),
      winnings: inMoney(player.profit),
      winType: [...new Set(player.hands)].join(','),
      holeCards: player.cards.map((card) => (player === own || player.isShown ? cardCode(card) : HIDDEN_CARD)),
      playerPosition: player.position,
    })),
    roundDetails: Object.fromEntries(
      rounds
        .filter(([, actions]) => actions.length > 0)
        .map(([name, actions]) => [
          name,
          actions.map(({ userId, action, amount }) => ({
            POSITION: of(userId).position,
            USERNAME: nameOf(of(userId)),
            ACTION: action,
            AMOUNT: inMoney(amount),
          })),
        ]),
    ),
    openingBalance: inMoney(own.opening),
    closingBalance: inMoney(own.closing),
    smallBlind: inMoney(hand.stakes.smallBlind),
    bigBlind: inMoney(hand.stakes.bigBlind),
  }
}

/** A page of the reader's own hands, the latest first. Pages count from 1. */
export function handHistory(played: readonly PlayedHand[], reader: number, page: number): HandHistoryResponse {
  const own = played.filter(({ players }) => players.some(({ userId }) => userId === reader)).toReversed()
  const start = (Math.max(1, Math.trunc(page)) - 1) * HANDS_PER_PAGE
  return {
    action: 'HandHistoryResponse',
    data: {
      hands: own.slice(start, start + HANDS_PER_PAGE).map((hand) => recordFor(hand, reader)),
      totalHands: own.length,
      recordsPerPage: HANDS_PER_PAGE,
    },
  }
}
