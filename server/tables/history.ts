import type { HandHistoryResponse, HandRecord } from '#poker/services/protocol/account'
import { centsToMoney } from '../accounts'
import { getPlayerAtSeat, getRemainingPlayers, getPotSize } from '../engine/betting'
import { toCardCode, HIDDEN_CARD } from '../engine/cards'
import type { Showdown } from '../engine/showdown'
import type { CashTable } from './CashTable'
import { getVisibleIdentity } from './playerIdentity'
import { getBoard, getSecondBoard, type Play } from './Play'
import type { PlayedHand } from './PlayedHand'
import { addHandToStatistics } from './statistics'

const HANDS_KEPT = 200
const HANDS_PER_PAGE = 10
const ANY_OPPONENT = 0
const ROUNDS = ['PREFLOP', 'FLOP', 'TURN', 'RIVER']

/** Returns the names of the positions, starting left of the button and ending with the button. */
function getPositionNames(count: number): string[] {
  if (count === 2) return ['BB', 'BTN']
  const middle = Array.from({ length: count - 3 }, (_, place) => {
    if (place === 0) return 'UTG'
    return place === count - 4 ? 'CO' : 'MP'
  })
  return ['SB', 'BB', ...middle, 'BTN']
}

/** Adds a finished hand to the hand history and to the statistics of its players. */
export function recordHand(table: CashTable, play: Play, { shares, boards }: Showdown, shown: ReadonlySet<number>) {
  const { hand, line } = play
  const names = getPositionNames(line.length)
  const isContested = getRemainingPlayers(hand).length > 1
  const players = line.map(({ seat, player, opening }, place) => {
    const won = shares.filter((share) => share.seat === seat)
    const profit = boards.reduce((sum, board) => sum + board.profit.get(seat)!, 0)
    const { cards, folded, total } = getPlayerAtSeat(hand, seat)
    const { session, account } = player
    session.played += 1
    session.won += won.length > 0 ? 1 : 0
    session.bet += total
    session.profit += profit
    session.flopsSeen += hand.round > 0 && !hasFoldedPreflop(play, account.userId) ? 1 : 0
    return {
      account,
      isIn: !folded,
      won: won.length > 0,
      userId: account.userId,
      userName: account.userName,
      shownName: getVisibleIdentity(table, player, ANY_OPPONENT).userName,
      position: names[place]!,
      cards,
      isShown: shown.has(seat),
      profit,
      hands: won.map((share) => share.hand.toUpperCase().replaceAll(' ', '_')),
      opening,
      closing: opening + profit,
    }
  })
  addHandToStatistics(play.log, players, hand.round, isContested)
  table.history.push({
    id: play.id,
    endedAt: Date.now(),
    stakes: hand.stakes,
    pot: getPotSize(hand),
    board: getBoard(play),
    secondBoard: getSecondBoard(play),
    log: play.log,
    players: players.map(({ account: _account, isIn: _isIn, won: _won, ...player }) => player),
  })
  if (table.history.length > HANDS_KEPT) table.history.shift()
}

const hasFoldedPreflop = ({ log }: Play, user: number) =>
  log.some(({ round, userId, action }) => round === 0 && userId === user && action === 'FOLD')

/** Returns a finished hand as one of its players sees it. */
function createHandRecord(hand: PlayedHand, reader: number): HandRecord {
  const own = hand.players.find(({ userId }) => userId === reader)!
  const of = (userId: number) => hand.players.find((player) => player.userId === userId)!
  const nameOf = (player: PlayedHand['players'][number]) => (player === own ? player.userName : player.shownName)
  const rounds = ROUNDS.map((name, round) => [name, hand.log.filter((action) => action.round === round)] as const)
  return {
    handId: hand.id,
    totalPot: centsToMoney(hand.pot),
    communityCards: hand.board.map(toCardCode),
    communityCardsRIT: (hand.secondBoard ?? []).map(toCardCode),
    playerDetails: hand.players.map((player) => ({
      username: nameOf(player),
      winnings: centsToMoney(player.profit),
      winType: [...new Set(player.hands)].join(','),
      holeCards: player.cards.map((card) => (player === own || player.isShown ? toCardCode(card) : HIDDEN_CARD)),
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
            AMOUNT: centsToMoney(amount),
          })),
        ]),
    ),
    openingBalance: centsToMoney(own.opening),
    closingBalance: centsToMoney(own.closing),
    smallBlind: centsToMoney(hand.stakes.smallBlind),
    bigBlind: centsToMoney(hand.stakes.bigBlind),
  }
}

/** Returns a page of the reader's hands, latest first. The first page is 1. */
export function getHandHistory(played: readonly PlayedHand[], reader: number, page: number): HandHistoryResponse {
  const own = played.filter(({ players }) => players.some(({ userId }) => userId === reader)).toReversed()
  const start = (Math.max(1, Math.trunc(page)) - 1) * HANDS_PER_PAGE
  return {
    action: 'HandHistoryResponse',
    data: {
      hands: own.slice(start, start + HANDS_PER_PAGE).map((hand) => createHandRecord(hand, reader)),
      totalHands: own.length,
      recordsPerPage: HANDS_PER_PAGE,
    },
  }
}
