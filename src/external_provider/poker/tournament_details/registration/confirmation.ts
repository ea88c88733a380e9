import { formatMoney } from '#poker/core/amounts'
import { CURRENCY } from '#poker/core/currency'
import { StaticKey } from '#poker/core/StaticKey'
import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import type { TournamentDetailsModel } from '#poker/services/tournament/DataHandler'

type ConfirmationDetails = Pick<
  TournamentDetailsModel,
  | 'buttonText'
  | 'tournamentName'
  | 'totalBuyIn'
  | 'rebuyAmount'
  | 'reEntryTournament'
  | 'isRegisteredUser'
  | 'tournmentStatus'
>

/** Returns the content of the popup in which the player confirms entering or leaving a tournament. */
export function createConfirmation(details: ConfirmationDetails) {
  const { buttonText: offer, tournamentName, reEntryTournament, isRegisteredUser, tournmentStatus } = details
  const { Register } = StaticKey.LOCALE_DATA.tournamentDetailsLobby
  const isRegistration = ['Late Reg', 'Ticket Available'].includes(offer.buttonText)
  // A player who re-enters after elimination pays the price of a rebuy.
  const isReEntry = reEntryTournament === 1 && isRegisteredUser && tournmentStatus === TournamentStatusCode.STARTED
  const reEntryPrice = isReEntry ? details.rebuyAmount : undefined
  return {
    text: `${offer.popupText}${tournamentName || 'tournament'}?`,
    button: !offer.showOkButton ? undefined : isRegistration ? Register : offer.buttonText,
    buyIn:
      reEntryPrice === undefined ? details.totalBuyIn.replace(CURRENCY, `${CURRENCY} `) : formatMoney(reEntryPrice),
  }
}
