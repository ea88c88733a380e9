import { StaticKey } from '#poker/core/StaticKey'
import { RegisterType, TICKET_COIN, TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'

/** The registration button, and the popup that asks for confirmation. */
type ButtonData = {
  /**
   * What the button does: `JOIN_NOW` returns to the player's table, 5 uses a ticket, other values are a `RegisterType`.
   * `RegisterType.NO_OFFER` has the same value as `JOIN_NOW`, but then there is no button.
   */
  id: number
  /** The label of the button, or a note that the player has no ticket. If it is empty, there is no button. */
  buttonText: string
  /** Start of the question in the popup. The tournament's name follows. */
  popupText: string
  showOkButton: boolean
  showCancelButton: boolean
}

export const JOIN_NOW = 4

const { NOTHING, MAY_REGISTER, REGISTERED, CANNOT_PAY, NO_OFFER } = RegisterType

const getTournamentPageTexts = () => StaticKey.LOCALE_DATA.tournamentDetailsLobby
export const getAddCashText = () => StaticKey.LOCALE_DATA.LOBBY_TXT.addCash

/** Returns the registration button for the player's current options. */
export function updateButtonData(
  registerType: number,
  joinNow: boolean,
  ticketAvailable: boolean,
  coinType: number,
  status: number,
): ButtonData {
  const isOffer =
    !joinNow && (ticketAvailable || [MAY_REGISTER, REGISTERED, CANNOT_PAY].some((type) => type === registerType))
  return {
    id: ticketAvailable ? 5 : joinNow ? JOIN_NOW : registerType,
    buttonText:
      coinType === TICKET_COIN
        ? getTicketButtonText(registerType, joinNow, ticketAvailable)
        : getMoneyButtonText(registerType, joinNow, status),
    popupText: getConfirmationText(registerType, ticketAvailable),
    showOkButton: isOffer,
    showCancelButton: isOffer,
  }
}

function getTicketButtonText(registerType: number, joinNow: boolean, ticketAvailable: boolean) {
  if (ticketAvailable) return 'Ticket Available'
  if (joinNow) return getTournamentPageTexts().joinNow
  if (registerType === NOTHING || registerType === NO_OFFER) return ''
  return registerType === REGISTERED ? getTournamentPageTexts().Unregister : 'Ticket is Not Available'
}

function getMoneyButtonText(registerType: number, joinNow: boolean, status: number) {
  if (joinNow) return getTournamentPageTexts().joinNow
  if (registerType === MAY_REGISTER)
    return status === TournamentStatusCode.LATE_REGISTRATION ? 'Late Reg' : getTournamentPageTexts().Register
  if (registerType === REGISTERED) return getTournamentPageTexts().Unregister
  return registerType === CANNOT_PAY ? getAddCashText() : ''
}

function getConfirmationText(registerType: number, ticketAvailable: boolean) {
  if (ticketAvailable || registerType === NOTHING || registerType === MAY_REGISTER)
    return 'Are you sure you want to register this '
  return registerType === REGISTERED ? 'Are you sure you want to unregister this ' : ''
}
