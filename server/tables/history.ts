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
  const middle = Array.from({ length: count - 3 }, (_, index) => {
    if (index === 0) return 'UTG'
    return index === count - 4 ? 'CO' : 'MP'
  })
  return ['SB', 'BB', ...middle, 'BTN']
}

/** Adds a finished hand to the hand history, and to the session results and statistics of its players. */
export function recordHand(
  table: CashTable,
  play: Play,
  { shares, boards }: Showdown,
  shownSeats: ReadonlySet<number>,
) {
  const { hand, initialPlayers } = play
  const positionNames = getPositionNames(initialPlayers.length)
  const isContested = getRemainingPlayers(hand).length > 1
  const players = initialPlayers.map(({ seat, player, openingStack }, index) => {
    const ownShares = shares.filter((share) => share.seat === seat)
    const profit = boards.reduce((sum, board) => sum + board.profit.get(seat)!, 0)
    const { cards, folded, total } = getPlayerAtSeat(hand, seat)
    const { session, account } = player
    session.handsPlayed += 1
    session.handsWon += ownShares.length > 0 ? 1 : 0
    session.totalBet += total
    session.profit += profit
    session.flopsSeen += hand.round > 0 && !hasFoldedPreflop(play, account.userId) ? 1 : 0
    return {
      account,
      hasStayedIn: !folded,
      hasWon: ownShares.length > 0,
      userId: account.userId,
      userName: account.userName,
      shownName: getVisibleIdentity(table, player, ANY_OPPONENT).userName,
      position: positionNames[index]!,
      cards,
      isShown: shownSeats.has(seat),
      profit,
      hands: ownShares.map((share) => share.hand.toUpperCase().replaceAll(' ', '_')),
      openingStack,
      closingStack: openingStack + profit,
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
    players: players.map(({ account: _account, hasStayedIn: _stayed, hasWon: _won, ...player }) => player),
  })
  if (table.history.length > HANDS_KEPT) table.history.shift()
}

const hasFoldedPreflop = ({ log }: Play, targetId: number) =>
  log.some(({ round, userId, action }) => round === 0 && userId === targetId && action === 'FOLD')

/** Returns a finished hand as one of its players sees it. */
function createHandRecord(hand: PlayedHand, readerId: number): HandRecord {
  const reader = hand.players.find(({ userId }) => userId === readerId)!
  const findPlayer = (userId: number) => hand.players.find((player) => player.userId === userId)!
  const getName = (player: PlayedHand['players'][number]) => (player === reader ? player.userName : player.shownName)
  const rounds = ROUNDS.map((name, round) => [name, hand.log.filter((action) => action.round === round)] as const)
  return {
    handId: hand.id,
    totalPot: centsToMoney(hand.pot),
    communityCards: hand.board.map(toCardCode),
    communityCardsRIT: (hand.secondBoard ?? []).map(toCardCode),
    playerDetails: hand.players.map((player) => ({
      username: getName(player),
      winnings: centsToMoney(player.profit),
      winType: [...new Set(player.hands)].join(','),
      holeCards: player.cards.map((card) => (player === reader || player.isShown ? toCardCode(card) : HIDDEN_CARD)),
      playerPosition: player.position,
    })),
    roundDetails: Object.fromEntries(
      rounds
        .filter(([, actions]) => actions.length > 0)
        .map(([name, actions]) => [
          name,
          actions.map(({ userId, action, amount }) => ({
            POSITION: findPlayer(userId).position,
            USERNAME: getName(findPlayer(userId)),
            ACTION: action,
            AMOUNT: centsToMoney(amount),
          })),
        ]),
    ),
    openingBalance: centsToMoney(reader.openingStack),
    closingBalance: centsToMoney(reader.closingStack),
    smallBlind: centsToMoney(hand.stakes.smallBlind),
    bigBlind: centsToMoney(hand.stakes.bigBlind),
  }
}

/** Returns a page of the reader's hands, latest first. The first page is 1. */
export function getHandHistory(
  playedHands: readonly PlayedHand[],
  readerId: number,
  page: number,
): HandHistoryResponse {
  const ownHands = playedHands.filter(({ players }) => players.some(({ userId }) => userId === readerId)).toReversed()
  const start = (Math.max(1, Math.trunc(page)) - 1) * HANDS_PER_PAGE
  return {
    action: 'HandHistoryResponse',
    data: {
      hands: ownHands.slice(start, start + HANDS_PER_PAGE).map((hand) => createHandRecord(hand, readerId)),
      totalHands: ownHands.length,
      recordsPerPage: HANDS_PER_PAGE,
    },
  }
}
