import { StaticKey } from '#poker/core/StaticKey'
import { RegisterType, TICKET_COIN, TourStatus } from '#poker/services/protocol/tournamentCodes'

/** What the player may do about a tournament now, and how he is asked whether he means it. */
type ButtonData = {
  /** 5 a ticket, 4 back to the own table, else the kind of registration. */
  id: number
  /** Empty: there is nothing to offer. */
  buttonText: string
  /** Beginning of the question; the tournament's name follows. */
  popupText: string
  showOkButton: boolean
  showCancelButton: boolean
}

const { NOTHING, MAY_REGISTER, REGISTERED, CANNOT_PAY, NO_OFFER } = RegisterType

const words = () => StaticKey.LOCALE_DATA.tournamentDetailsLobby
export const addCashText = () => StaticKey.LOCALE_DATA.LOBBY_TXT.addCash

export function updateButtonData(
  registerType: number,
  joinNow: boolean,
  ticketAvailable: boolean,
  coinType: number,
  status: number,
): ButtonData {
  const isOffer =
    !joinNow && (ticketAvailable || [MAY_REGISTER, REGISTERED, CANNOT_PAY].some((it) => it === registerType))
  return {
    id: ticketAvailable ? 5 : joinNow ? 4 : registerType,
    buttonText:
      coinType === TICKET_COIN
        ? ticketLabel(registerType, joinNow, ticketAvailable)
        : moneyLabel(registerType, joinNow, status),
    popupText: question(registerType, ticketAvailable),
    showOkButton: isOffer,
    showCancelButton: isOffer,
  }
}

function ticketLabel(registerType: number, joinNow: boolean, ticketAvailable: boolean) {
  if (ticketAvailable) return 'Ticket Available'
  if (joinNow) return words().joinNow
  if (registerType === NOTHING || registerType === NO_OFFER) return ''
  return registerType === REGISTERED ? words().Unregister : 'Ticket is Not Available'
}

function moneyLabel(registerType: number, joinNow: boolean, status: number) {
  if (joinNow) return words().joinNow
  if (registerType === MAY_REGISTER) return status === TourStatus.LATE_REGISTRATION ? 'Late Reg' : words().Register
  if (registerType === REGISTERED) return words().Unregister
  return registerType === CANNOT_PAY ? addCashText() : ''
}

function question(registerType: number, ticketAvailable: boolean) {
  if (ticketAvailable || registerType === NOTHING || registerType === MAY_REGISTER)
    return 'Are you sure you want to register this '
  return registerType === REGISTERED ? 'Are you sure you want to unregister this ' : ''
}
