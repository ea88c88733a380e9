import type { GameStatisticsResponse, PlayerStatsResponse } from '#poker/services/protocol/account'
import { centsToMoney, emptyCareer, emptyHandCounts, type Account, type HandCounts } from '../accounts'
import type { CashTable } from './CashTable'
import { getVisibleIdentity } from './playerIdentity'
import type { LoggedAction } from './Play'

/** A player of the hand being counted. */
type CountedPlayer = { account: Account; position: string; isIn: boolean; won: boolean }

const BLIND_ACTIONS = new Set<LoggedAction['action']>(['SB', 'BB', 'STRADDLE'])
const STEAL_POSITIONS = new Set(['CO', 'BTN', 'SB'])

/** Adds one hand to the statistics of all its players. */
export function addHandToStatistics(
  log: readonly LoggedAction[],
  players: readonly CountedPlayer[],
  rounds: number,
  isContested: boolean,
) {
  const of = new Map(players.map((player) => [player.account.userId, player]))
  const add = (userId: number, name: keyof HandCounts, when = true) => {
    if (when) of.get(userId)!.account.counts[name] += 1
  }
  const before = log.filter(({ round, action }) => round === 0 && !BLIND_ACTIONS.has(action))
  for (const { account, isIn, won } of players) {
    const own = before.filter(({ userId }) => userId === account.userId)
    const foldedEarly = own.some(({ action }) => action === 'FOLD')
    add(account.userId, 'hands')
    add(
      account.userId,
      'putIn',
      own.some(({ amount }) => amount > 0),
    )
    add(
      account.userId,
      'raisedFirst',
      own.some(({ isRaise }) => isRaise),
    )
    add(account.userId, 'flopsSeen', rounds > 0 && !foldedEarly)
    add(account.userId, 'showdowns', isContested && isIn)
    add(account.userId, 'showdownsWon', isContested && isIn && won)
  }
  const raisers = countPreflopActions(before, of, add)
  countFlopActions(
    log.filter(({ round }) => round === 1),
    raisers.at(-1),
    add,
  )
}

type AddCount = (userId: number, name: keyof HandCounts, when?: boolean) => void

/** Counts the actions before the flop, and returns the raisers in order. */
function countPreflopActions(
  actions: readonly LoggedAction[],
  players: ReadonlyMap<number, CountedPlayer>,
  add: AddCount,
): number[] {
  const raisers: number[] = []
  let isOpen = true
  for (const { userId, action, isRaise, amount } of actions) {
    if (isOpen && STEAL_POSITIONS.has(players.get(userId)!.position)) {
      add(userId, 'stealChances')
      add(userId, 'steals', isRaise)
    }
    if (raisers.length === 1) {
      add(userId, 'threeBetChances')
      add(userId, 'threeBets', isRaise)
    }
    if (raisers.length === 2 && raisers[0] === userId) {
      add(userId, 'facedThreeBets')
      add(userId, 'foldedToThreeBet', action === 'FOLD')
    }
    if (isRaise) raisers.push(userId)
    if (amount > 0) isOpen = false
  }
  return raisers
}

function countFlopActions(actions: readonly LoggedAction[], lastRaiser: number | undefined, add: AddCount) {
  const bettors: number[] = []
  const checked = new Set<number>()
  for (const { userId, action, isRaise } of actions) {
    if (bettors.length === 0 && userId === lastRaiser) {
      add(userId, 'continuationChances')
      add(userId, 'continuations', isRaise)
    }
    if (bettors.length === 1 && bettors[0] === lastRaiser) {
      add(userId, 'facedContinuations')
      add(userId, 'foldedToContinuation', action === 'FOLD')
    }
    if (bettors.length > 0 && checked.delete(userId)) {
      add(userId, 'checkRaiseChances')
      add(userId, 'checkRaises', isRaise)
    }
    if (isRaise) bettors.push(userId)
    if (action === 'CHECK') checked.add(userId)
  }
}

const toPercent = (part: number, whole: number) => (whole === 0 ? 0 : Math.round((part / whole) * 100))

/** Returns empty statistics, which players at an anonymous table get for their opponents. */
export const createEmptyPlayerStats = (userId: number) =>
  createPlayerStats({ userId, counts: emptyHandCounts(), career: emptyCareer() })

export const createPlayerStats = ({
  userId,
  counts,
  career,
}: Pick<Account, 'userId' | 'counts' | 'career'>): PlayerStatsResponse => ({
  action: 'PlayerStatsResponse',
  userId,
  playerStats: {
    vpip: toPercent(counts.putIn, counts.hands),
    pfr: toPercent(counts.raisedFirst, counts.hands),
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
  const own = table.findPlayer(userId)?.session
  return {
    action: 'GameStatisticsResponse',
    tableId: table.roomId,
    totalBuyIn: centsToMoney(own?.boughtIn ?? 0),
    totalBet: centsToMoney(own?.bet ?? 0),
    playedHands: own?.played ?? 0,
    wonHands: own?.won ?? 0,
    flopSeen: own?.flopsSeen ?? 0,
    profit: centsToMoney(own?.profit ?? 0),
    usersProfitLossList: table.players
      .filter(({ reservation }) => !reservation)
      .map((player) => ({
        userName: getVisibleIdentity(table, player, userId).userName,
        buyIn: centsToMoney(player.session.boughtIn),
        profit: centsToMoney(player.session.profit),
      })),
  }
}
