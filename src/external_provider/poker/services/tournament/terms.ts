import { sum } from '#poker/core/amounts'
import { CURRENCY } from '#poker/core/currency'
import { num, type Num } from '#poker/core/num'
import { toBeDecided } from '#poker/core/texts/shownTexts'
import { TourStatus } from '#poker/services/protocol/tournamentCodes'
import { type DetailsRecord, isBounty, isMultiDay } from './detailsRecord'
import { toHoursAndMinutes } from './texts'

/** What a tournament asks and allows, in words. */

const WITHOUT_LIMIT = 9999

/** Some tournaments know their winners only at the end. */
export function placesPaid(record: DetailsRecord): Num {
  const { details, tournamentPriceList, tournamentWinnerList } = record
  const isFinished = details.tournmentStatus === TourStatus.FINISHED
  const places = tournamentPriceList.length
  if (details.timerTournament === 1) return isFinished ? places : toBeDecided()
  if (isMultiDay(record) && !places) return (isFinished && tournamentWinnerList?.length) || toBeDecided()
  return places
}

export function totalBuyIn({ details }: DetailsRecord) {
  const bounty = isBounty(details.bountyTournament)
    ? sum(details.tournmentBountyAmount, details.tournmentBountyEntryFee)
    : 0
  return `${CURRENCY}${sum(details.tournmentBuyIn, details.tournmentEntryFee, bounty)}`
}

export function lateRegistration({ lateRegAvailable, details }: DetailsRecord) {
  if (!lateRegAvailable) return 'Late registration not avaliable'
  const isRunning = details.tournmentStatus === TourStatus.LATE_REGISTRATION
  return `Late registration ${isRunning ? 'ends in' : 'available for'} ${toHoursAndMinutes(num(details.lateRegEndTime))}`
}

export function rebuys({ details, infoResponse: { rebuyAvailable, rebuyCount, rebuyEndLevel } }: DetailsRecord) {
  const noun = details.reEntryTournament === 1 ? 'Reentries' : 'Rebuys'
  if (!rebuyAvailable) return `${noun} not allowed`
  if (rebuyEndLevel === undefined || rebuyEndLevel === null) return `${noun} available`
  if (!num(rebuyCount)) return `${noun} available until ${rebuyEndLevel}`
  const allowed = num(rebuyCount) === WITHOUT_LIMIT ? 'Unlimited' : rebuyCount
  return `${allowed} ${noun} until Level ${rebuyEndLevel}`
}
