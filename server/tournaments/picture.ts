import type { TournamentFields } from '#poker/services/protocol/hand'
import type { InitResponse } from '#poker/services/protocol/initResponse'
import { TourStatus } from '#poker/services/protocol/tournamentCodes'
import { inMoney, type Account } from '../accounts'
import type { CashTable } from '../tables/CashTable'
import { blindsAt, blindText, CHIP } from './levels'
import { isDealOpen } from './deals'
import { breakFields } from './notices'
import { placesPaid, poolOf } from './prizes'
import { isAddOnOffered, rebuysLeft } from './rebuys'
import { isLateOpen, lateMinutes, lobbyStatus, minutesToEnd } from './status'
import { ranking, stackOf, standing, type Tournament } from './Tournament'

/** How the chips are spread; nothing before the start. */
export function stacks(tournament: Tournament) {
  const sorted = standing(tournament).map(stackOf)
  if (!sorted.length) return undefined
  const inChips = (amount: number) => Math.round(amount / CHIP)
  const all = sorted.reduce((sum, stack) => sum + stack, 0)
  return { largest: inChips(sorted[0]!), average: inChips(all / sorted.length), smallest: inChips(sorted.at(-1)!) }
}

export function dealFields(tournament: Tournament, { userId }: Account): TournamentFields {
  const { level, seed } = tournament
  const { smallBlind: nextSmallBlind, bigBlind: nextBigBlind } = blindsAt(level + 1)
  const { largest, average, smallest } = stacks(tournament) ?? {}
  const place = ranking(tournament).findIndex(({ account }) => account.userId === userId)
  return {
    isDealMaking: isDealOpen(tournament),
    tournamentDetails: {
      noOfPlacesPaid: placesPaid(tournament),
      largestStake: largest,
      averageStack: average,
      smallestStake: smallest,
      totalPrizeAmount: inMoney(poolOf(tournament)),
      tournmentStatus: lobbyStatus(tournament),
    },
    timerTournament: seed.endsAfter ? 1 : 0,
    timerTournamentRemaingMinutes: minutesToEnd(tournament),
    playerRank: place < 0 ? null : place + 1,
    nextSmallBlind,
    nextBigBlind,
    lateReg: isLateOpen(tournament) ? lateMinutes(tournament) : 0,
    level,
    nextLevel: level + 1,
  }
}

/** A table without seats to take and without money on it. */
export function pictureFields(tournament: Tournament, table: CashTable, account: Account): Partial<InitResponse> {
  const { id, seed, phase, variant } = tournament
  const entrant = tournament.entrantOf(account.userId)
  const own = entrant?.table === table ? entrant : undefined
  const left = own ? rebuysLeft(tournament, own) : 0
  // Who can no longer have two gets one.
  const wanted = Math.min(own?.auto.rebuy ?? 0, left)
  return {
    ...dealFields(tournament, account),
    tournamentId: id,
    tournamentLevelName: variant.potLimit ? 'Pot Limit' : 'No Limit',
    balance: account.realBalance,
    addonButtonShow: own !== undefined && isAddOnOffered(tournament, own),
    addon: own !== undefined && seed.addOn === true,
    rebuyIn: left > 0,
    doubleRebuyIn: left > 1,
    autoAddonChecked: own?.auto.addOn ?? false,
    autoRebuyChecked: wanted === 1,
    autoDoubleRebuyChecked: wanted === 2,
    ...(phase === TourStatus.ON_BREAK ? breakFields(tournament) : {}),
  }
}

export const currentBlinds = ({ isRunning, level }: Tournament) => (isRunning ? blindText(level) : '')
