import { RegisterType, TICKET_COIN } from '#poker/services/protocol/tournamentCodes'
import type { TournamentDetailsModel } from '#poker/services/tournament/DataHandler'

type FooterDetails = Pick<TournamentDetailsModel, 'registerType' | 'tournamentCoinType' | 'isTicketAvailable'> & {
  buttonText: Pick<TournamentDetailsModel['buttonText'], 'buttonText'>
}

const NO_TICKET = 'Ticket Not Available'
const CANNOT_PAY = 'Insufficient Funds Buy Chips to continue'

/** Returns the content of the bar below the page, or undefined if there is nothing to offer. */
export function getFooterContent({ buttonText, registerType, tournamentCoinType, isTicketAvailable }: FooterDetails) {
  const label = buttonText.buttonText
  if (!label) return undefined
  const hasOffer = registerType !== RegisterType.NOTHING && registerType !== RegisterType.NO_OFFER
  if (tournamentCoinType === TICKET_COIN && hasOffer) {
    const canEnter = isTicketAvailable || registerType === RegisterType.REGISTERED
    return canEnter ? { button: label, note: '' } : { button: undefined, note: NO_TICKET }
  }
  const isTicket = label.includes('Ticket')
  const note = registerType === RegisterType.CANNOT_PAY ? CANNOT_PAY : isTicket ? label : ''
  return { button: isTicket ? 'REGISTER' : label, note }
}
