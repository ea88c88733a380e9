import type { GameStatisticsResponse, PlayerStatsResponse } from '#poker/services/protocol/account'
import { inMoney, noCareer, noCounts, type Account, type Counts } from '../accounts'
import type { CashTable } from './CashTable'
import { faceOf } from './faces'
import type { LoggedAction } from './Play'

/** A player of the hand that is counted. */
type Counted = { account: Account; position: string; isIn: boolean; won: boolean }

const BLINDS = new Set<LoggedAction['action']>(['SB', 'BB', 'STRADDLE'])
const STEALING = new Set(['CO', 'BTN', 'SB'])

/** Adds one hand to everybody's figures. */
export function countHand(
  log: readonly LoggedAction[],
  players: readonly Counted[],
  rounds: number,
  isContested: boolean,
) {
  const of = new Map(players.map((player) => [player.account.userId, player]))
  const add = (userId: number, name: keyof Counts, when = true) => {
    if (when) of.get(userId)!.account.counts[name] += 1
  }
  const before = log.filter(({ round, action }) => round === 0 && !BLINDS.has(action))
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
  const raisers = countBeforeFlop(before, of, add)
  countFlop(
    log.filter(({ round }) => round === 1),
    raisers.at(-1),
    add,
  )
}

type Add = (userId: number, name: keyof Counts, when?: boolean) => void

/** Gives the raisers in their order. */
function countBeforeFlop(actions: readonly LoggedAction[], players: ReadonlyMap<number, Counted>, add: Add): number[] {
  const raisers: number[] = []
  let isOpen = true
  for (const { userId, action, isRaise, amount } of actions) {
    if (isOpen && STEALING.has(players.get(userId)!.position)) {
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

function countFlop(actions: readonly LoggedAction[], lastRaiser: number | undefined, add: Add) {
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

const percent = (part: number, whole: number) => (whole === 0 ? 0 : Math.round((part / whole) * 100))

/** At an anonymous table nobody learns how the others play. */
export const noStats = (userId: number) => playerStats({ userId, counts: noCounts(), career: noCareer() })

export const playerStats = ({
  userId,
  counts,
  career,
}: Pick<Account, 'userId' | 'counts' | 'career'>): PlayerStatsResponse => ({
  action: 'PlayerStatsResponse',
  userId,
  playerStats: {
    vpip: percent(counts.putIn, counts.hands),
    pfr: percent(counts.raisedFirst, counts.hands),
    threeBet: percent(counts.threeBets, counts.threeBetChances),
    foldTo3Bet: percent(counts.foldedToThreeBet, counts.facedThreeBets),
    cBet: percent(counts.continuations, counts.continuationChances),
    foldToCBet: percent(counts.foldedToContinuation, counts.facedContinuations),
    steal: percent(counts.steals, counts.stealChances),
    checkOrRaise: percent(counts.checkRaises, counts.checkRaiseChances),
    totalHands: counts.hands,
    wtsd: percent(counts.showdowns, counts.flopsSeen),
    wsd: percent(counts.showdownsWon, counts.showdowns),
  },
  careerStats: { ...career },
})

/** The receiver's own visit to the table, and how everybody seated is doing. */
export function gameStatistics(table: CashTable, userId: number): GameStatisticsResponse {
  const own = table.playerOf(userId)?.session
  return {
    action: 'GameStatisticsResponse',
    tableId: table.roomId,
    totalBuyIn: inMoney(own?.boughtIn ?? 0),
    totalBet: inMoney(own?.bet ?? 0),
    playedHands: own?.played ?? 0,
    wonHands: own?.won ?? 0,
    flopSeen: own?.flopsSeen ?? 0,
    profit: inMoney(own?.profit ?? 0),
    usersProfitLossList: table.players
      .filter(({ reservation }) => !reservation)
      .map((player) => ({
        userName: faceOf(table, player, userId).userName,
        buyIn: inMoney(player.session.boughtIn),
        profit: inMoney(player.session.profit),
      })),
  }
}
