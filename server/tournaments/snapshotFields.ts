import type { TournamentFields } from '#poker/services/protocol/hand'
import type { InitResponse } from '#poker/services/protocol/initResponse'
import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { centsToMoney, type Account } from '../accounts'
import type { CashTable } from '../tables/CashTable'
import { getBlinds, formatBlinds, UNITS_PER_CHIP } from './levels'
import { isDealPossible } from './deals'
import { getBreakFields } from './notices'
import { countPaidPlaces, getPrizePool } from './prizes'
import { canBuyAddOn, rebuysLeft } from './rebuys'
import { isLateRegistrationOpen, lateRegistrationMinutesLeft, getLobbyStatus, minutesToEnd } from './status'
import { getRanking, getStack, playersByStack, type Tournament } from './Tournament'

/** Returns the largest, average and smallest stack, in chips; undefined before the start and after the end. */
export function getStackRange(tournament: Tournament) {
  const sorted = playersByStack(tournament).map(getStack)
  if (!sorted.length) return undefined
  const inChips = (amount: number) => Math.round(amount / UNITS_PER_CHIP)
  const all = sorted.reduce((sum, stack) => sum + stack, 0)
  return { largest: inChips(sorted[0]!), average: inChips(all / sorted.length), smallest: inChips(sorted.at(-1)!) }
}

export function createDealFields(tournament: Tournament, { userId }: Account): TournamentFields {
  const { level, seed } = tournament
  const { smallBlind: nextSmallBlind, bigBlind: nextBigBlind } = getBlinds(level + 1)
  const { largest, average, smallest } = getStackRange(tournament) ?? {}
  const place = getRanking(tournament).findIndex(({ account }) => account.userId === userId)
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
    timerTournamentRemaingMinutes: minutesToEnd(tournament),
    playerRank: place < 0 ? null : place + 1,
    nextSmallBlind,
    nextBigBlind,
    lateReg: isLateRegistrationOpen(tournament) ? lateRegistrationMinutesLeft(tournament) : 0,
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
  const own = entrant?.table === table ? entrant : undefined
  const left = own ? rebuysLeft(tournament, own) : 0
  // A player who wants two rebuys gets one if only one is left.
  const wanted = Math.min(own?.auto.rebuy ?? 0, left)
  return {
    ...createDealFields(tournament, account),
    tournamentId: id,
    tournamentLevelName: variant.potLimit ? 'Pot Limit' : 'No Limit',
    balance: account.realBalance,
    addonButtonShow: own !== undefined && canBuyAddOn(tournament, own),
    addon: own !== undefined && seed.addOn === true,
    rebuyIn: left > 0,
    doubleRebuyIn: left > 1,
    autoAddonChecked: own?.auto.addOn ?? false,
    autoRebuyChecked: wanted === 1,
    autoDoubleRebuyChecked: wanted === 2,
    ...(phase === TournamentStatusCode.ON_BREAK ? getBreakFields(tournament) : {}),
  }
}

export const formatCurrentBlinds = ({ isRunning, level }: Tournament) => (isRunning ? formatBlinds(level) : '')
