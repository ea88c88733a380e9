import { money } from '#poker/core/amounts'
import { CURRENCY } from '#poker/core/currency'
import { StaticKey } from '#poker/core/StaticKey'
import { TourStatus } from '#poker/services/protocol/tournamentCodes'
import type { TournamentDetailsModel } from '#poker/services/tournament/DataHandler'

type Asked = Pick<
  TournamentDetailsModel,
  | 'buttonText'
  | 'tournamentName'
  | 'totalBuyIn'
  | 'rebuyAmount'
  | 'reEntryTournament'
  | 'isRegisteredUser'
  | 'tournmentStatus'
>

/** What the player is asked before he enters or leaves a tournament. */
export function confirmation(details: Asked) {
  const { buttonText: offer, tournamentName, reEntryTournament, isRegisteredUser, tournmentStatus } = details
  const { Register } = StaticKey.LOCALE_DATA.tournamentDetailsLobby
  const isRegistration = ['Late Reg', 'Ticket Available'].includes(offer.buttonText)
  // Who was out already and comes back pays the price of a rebuy.
  const isReEntry = reEntryTournament === 1 && isRegisteredUser && tournmentStatus === TourStatus.STARTED
  return {
    text: `${offer.popupText}${tournamentName}?`,
    button: !offer.showOkButton ? undefined : isRegistration ? Register : offer.buttonText,
    buyIn: isReEntry ? money(details.rebuyAmount ?? 0) : details.totalBuyIn.replace(CURRENCY, `${CURRENCY} `),
  }
}
