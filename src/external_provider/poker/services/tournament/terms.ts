import { sumAmounts } from '#poker/core/amounts'
import { CURRENCY } from '#poker/core/currency'
import { toNumber, type NumberLike } from '#poker/core/toNumber'
import { getToBeDecidedText } from '#poker/core/texts/currentTexts'
import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { type DetailsRecord, isBounty, isMultiDay } from './detailsRecord'
import { toHoursAndMinutes } from './texts'

/** Formats a tournament's price and rules. */

const UNLIMITED_REBUYS = 9999

/**
 * Returns the number of paid places, or "TBD" until it is known. In a timer tournament, it is only known at the end. In
 * a multi-day tournament, it is known once its prizes are listed; if they never are, the winners are counted at the
 * end.
 */
export function formatPlacesPaid(record: DetailsRecord): NumberLike {
  const { details, tournamentPriceList, tournamentWinnerList } = record
  const isFinished = details.tournmentStatus === TournamentStatusCode.FINISHED
  const places = tournamentPriceList.length
  if (details.timerTournament === 1) return isFinished ? places : getToBeDecidedText()
  if (isMultiDay(record) && !places) return (isFinished && tournamentWinnerList?.length) || getToBeDecidedText()
  return places
}

export function formatTotalBuyIn({ details }: DetailsRecord) {
  const bounty = isBounty(details.bountyTournament)
    ? sumAmounts(details.tournmentBountyAmount, details.tournmentBountyEntryFee)
    : 0
  return `${CURRENCY}${sumAmounts(details.tournmentBuyIn, details.tournmentEntryFee, bounty)}`
}

export function formatLateRegistration({ lateRegAvailable, details }: DetailsRecord) {
  if (!lateRegAvailable) return 'Late registration not avaliable'
  const isRunning = details.tournmentStatus === TournamentStatusCode.LATE_REGISTRATION
  return `Late registration ${isRunning ? 'ends in' : 'available for'} ${toHoursAndMinutes(toNumber(details.lateRegEndTime))}`
}

export function formatRebuyRules({
  details,
  infoResponse: { rebuyAvailable, rebuyCount, rebuyEndLevel },
}: DetailsRecord) {
  const noun = details.reEntryTournament === 1 ? 'Reentries' : 'Rebuys'
  if (!rebuyAvailable) return `${noun} not allowed`
  if (rebuyEndLevel === undefined || rebuyEndLevel === null) return `${noun} available`
  if (!toNumber(rebuyCount)) return `${noun} available until ${rebuyEndLevel}`
  const allowed = toNumber(rebuyCount) === UNLIMITED_REBUYS ? 'Unlimited' : rebuyCount
  return `${allowed} ${noun} until Level ${rebuyEndLevel}`
}
