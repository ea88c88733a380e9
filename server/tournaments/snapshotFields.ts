import type { TournamentFields } from '#poker/services/protocol/hand'
import type { InitResponse } from '#poker/services/protocol/initResponse'
import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { centsToMoney, type Account } from '../accounts'
import type { CashTable } from '../tables/CashTable'
import { getBlinds, formatBlinds, UNITS_PER_CHIP } from './levels'
import { isDealPossible } from './deals'
import { getBreakFields } from './notices'
import { countPaidPlaces, getPrizePool } from './prizes'
import { isAddOnAvailable, countRebuysLeft } from './rebuys'
import { isLateRegistrationOpen, getLateRegistrationMinutesLeft, getLobbyStatus, getMinutesToEnd } from './status'
import { getRanking, getStack, getPlayersByStack, type Tournament } from './Tournament'

/** Returns the largest, average and smallest stack, in chips; undefined before the start and after the end. */
export function getStackRange(tournament: Tournament) {
  const sorted = getPlayersByStack(tournament).map(getStack)
  if (!sorted.length) return undefined
  const toChips = (amount: number) => Math.round(amount / UNITS_PER_CHIP)
  const total = sorted.reduce((sum, stack) => sum + stack, 0)
  return { largest: toChips(sorted[0]!), average: toChips(total / sorted.length), smallest: toChips(sorted.at(-1)!) }
}

export function createHandStartFields(tournament: Tournament, { userId }: Account): TournamentFields {
  const { level, seed } = tournament
  const { smallBlind: nextSmallBlind, bigBlind: nextBigBlind } = getBlinds(level + 1)
  const { largest, average, smallest } = getStackRange(tournament) ?? {}
  const rankIndex = getRanking(tournament).findIndex(({ account }) => account.userId === userId)
  return {
    isDealMaking: isDealPossible(tournament),
    tournamentDetails: {
      noOfPlacesPaid: countPaidPlaces(tournament),
      largestStake: largest,
      averageStack: average,
      smallestStake: smallest,
      totalPrizeAmount: centsToMoney(getPrizePool(tournament)),
      tournmentStatus: getLobbyStatus(tournament),
    },
    timerTournament: seed.endsAfter ? 1 : 0,
    timerTournamentRemaingMinutes: getMinutesToEnd(tournament),
    playerRank: rankIndex < 0 ? null : rankIndex + 1,
    nextSmallBlind,
    nextBigBlind,
    lateReg: isLateRegistrationOpen(tournament) ? getLateRegistrationMinutesLeft(tournament) : 0,
    level,
    nextLevel: level + 1,
  }
}

/** Returns the snapshot fields in which a tournament table differs from a cash table. */
export function createSnapshotFields(
  tournament: Tournament,
  table: CashTable,
  account: Account,
): Partial<InitResponse> {
  const { id, seed, phase, variant } = tournament
  const entrant = tournament.findEntrant(account.userId)
  const seatedEntrant = entrant?.table === table ? entrant : undefined
  const rebuysLeft = seatedEntrant ? countRebuysLeft(tournament, seatedEntrant) : 0
  // A player who wants two rebuys gets one if only one is left.
  const autoRebuys = Math.min(seatedEntrant?.auto.rebuy ?? 0, rebuysLeft)
  return {
    ...createHandStartFields(tournament, account),
    tournamentId: id,
    tournamentLevelName: variant.potLimit ? 'Pot Limit' : 'No Limit',
    balance: account.realBalance,
    addonButtonShow: seatedEntrant !== undefined && isAddOnAvailable(tournament, seatedEntrant),
    addon: seatedEntrant !== undefined && seed.addOn === true,
    rebuyIn: rebuysLeft > 0,
    doubleRebuyIn: rebuysLeft > 1,
    autoAddonChecked: seatedEntrant?.auto.addOn ?? false,
    autoRebuyChecked: autoRebuys === 1,
    autoDoubleRebuyChecked: autoRebuys === 2,
    ...(phase === TournamentStatusCode.ON_BREAK ? getBreakFields(tournament) : {}),
  }
}

export const formatCurrentBlinds = ({ isRunning, level }: Tournament) => (isRunning ? formatBlinds(level) : '')
