import type { GameStatisticsResponse, PlayerStatsResponse } from '#poker/services/protocol/account'
import { centsToMoney, createEmptyCareer, createEmptyHandCounts, type Account, type HandCounts } from '../accounts'
import type { CashTable } from './CashTable'
import { getVisibleIdentity } from './playerIdentity'
import type { LoggedAction } from './Play'

/** A player in the hand that is being counted. */
type CountedPlayer = { account: Account; position: string; hasStayedIn: boolean; hasWon: boolean }

const BLIND_ACTIONS = new Set<LoggedAction['action']>(['SB', 'BB', 'STRADDLE'])
const STEAL_POSITIONS = new Set(['CO', 'BTN', 'SB'])

/** Adds one hand to the statistics of all its players. */
export function addHandToStatistics(
  log: readonly LoggedAction[],
  players: readonly CountedPlayer[],
  lastRound: number,
  isContested: boolean,
) {
  const playersById = new Map(players.map((player) => [player.account.userId, player]))
  const incrementCount = (userId: number, name: keyof HandCounts, condition = true) => {
    if (condition) playersById.get(userId)!.account.counts[name] += 1
  }
  const preflopActions = log.filter(({ round, action }) => round === 0 && !BLIND_ACTIONS.has(action))
  for (const { account, hasStayedIn, hasWon } of players) {
    const ownActions = preflopActions.filter(({ userId }) => userId === account.userId)
    const hasFolded = ownActions.some(({ action }) => action === 'FOLD')
    incrementCount(account.userId, 'hands')
    incrementCount(
      account.userId,
      'putMoneyIn',
      ownActions.some(({ amount }) => amount > 0),
    )
    incrementCount(
      account.userId,
      'raisedPreflop',
      ownActions.some(({ isRaise }) => isRaise),
    )
    incrementCount(account.userId, 'flopsSeen', lastRound > 0 && !hasFolded)
    incrementCount(account.userId, 'showdowns', isContested && hasStayedIn)
    incrementCount(account.userId, 'showdownsWon', isContested && hasStayedIn && hasWon)
  }
  const raisers = countPreflopActions(preflopActions, playersById, incrementCount)
  countFlopActions(
    log.filter(({ round }) => round === 1),
    raisers.at(-1),
    incrementCount,
  )
}

type IncrementCount = (userId: number, name: keyof HandCounts, condition?: boolean) => void

/** Counts the actions before the flop, and returns the raisers in order. */
function countPreflopActions(
  actions: readonly LoggedAction[],
  players: ReadonlyMap<number, CountedPlayer>,
  incrementCount: IncrementCount,
): number[] {
  const raisers: number[] = []
  let isOpen = true
  for (const { userId, action, isRaise, amount } of actions) {
    if (isOpen && STEAL_POSITIONS.has(players.get(userId)!.position)) {
      incrementCount(userId, 'stealChances')
      incrementCount(userId, 'steals', isRaise)
    }
    if (raisers.length === 1) {
      incrementCount(userId, 'threeBetChances')
      incrementCount(userId, 'threeBets', isRaise)
    }
    if (raisers.length === 2 && raisers[0] === userId) {
      incrementCount(userId, 'facedThreeBets')
      incrementCount(userId, 'foldedToThreeBet', action === 'FOLD')
    }
    if (isRaise) raisers.push(userId)
    if (amount > 0) isOpen = false
  }
  return raisers
}

function countFlopActions(
  actions: readonly LoggedAction[],
  lastRaiser: number | undefined,
  incrementCount: IncrementCount,
) {
  const bettors: number[] = []
  const checked = new Set<number>()
  for (const { userId, action, isRaise } of actions) {
    if (bettors.length === 0 && userId === lastRaiser) {
      incrementCount(userId, 'continuationChances')
      incrementCount(userId, 'continuations', isRaise)
    }
    if (bettors.length === 1 && bettors[0] === lastRaiser) {
      incrementCount(userId, 'facedContinuations')
      incrementCount(userId, 'foldedToContinuation', action === 'FOLD')
    }
    if (bettors.length > 0 && checked.delete(userId)) {
      incrementCount(userId, 'checkRaiseChances')
      incrementCount(userId, 'checkRaises', isRaise)
    }
    if (isRaise) bettors.push(userId)
    if (action === 'CHECK') checked.add(userId)
  }
}

const toPercent = (part: number, whole: number) => (whole === 0 ? 0 : Math.round((part / whole) * 100))

/** Returns empty statistics, which players at an anonymous table get for their opponents. */
export const createEmptyPlayerStats = (userId: number) =>
  createPlayerStats({ userId, counts: createEmptyHandCounts(), career: createEmptyCareer() })

export const createPlayerStats = ({
  userId,
  counts,
  career,
}: Pick<Account, 'userId' | 'counts' | 'career'>): PlayerStatsResponse => ({
  action: 'PlayerStatsResponse',
  userId,
  playerStats: {
    vpip: toPercent(counts.putMoneyIn, counts.hands),
    pfr: toPercent(counts.raisedPreflop, counts.hands),
    threeBet: toPercent(counts.threeBets, counts.threeBetChances),
    foldTo3Bet: toPercent(counts.foldedToThreeBet, counts.facedThreeBets),
    cBet: toPercent(counts.continuations, counts.continuationChances),
    foldToCBet: toPercent(counts.foldedToContinuation, counts.facedContinuations),
    steal: toPercent(counts.steals, counts.stealChances),
    checkOrRaise: toPercent(counts.checkRaises, counts.checkRaiseChances),
    totalHands: counts.hands,
    wtsd: toPercent(counts.showdowns, counts.flopsSeen),
    wsd: toPercent(counts.showdownsWon, counts.showdowns),
  },
  careerStats: { ...career },
})

/** Returns the receiver's results at this table, and the profit of all seated players. */
export function createGameStatistics(table: CashTable, userId: number): GameStatisticsResponse {
  const session = table.findPlayer(userId)?.session
  return {
    action: 'GameStatisticsResponse',
    tableId: table.roomId,
    totalBuyIn: centsToMoney(session?.boughtIn ?? 0),
    totalBet: centsToMoney(session?.totalBet ?? 0),
    playedHands: session?.handsPlayed ?? 0,
    wonHands: session?.handsWon ?? 0,
    flopSeen: session?.flopsSeen ?? 0,
    profit: centsToMoney(session?.profit ?? 0),
    usersProfitLossList: table.players
      .filter(({ reservation }) => !reservation)
      .map((player) => ({
        userName: getVisibleIdentity(table, player, userId).userName,
        buyIn: centsToMoney(player.session.boughtIn),
        profit: centsToMoney(player.session.profit),
      })),
  }
}
