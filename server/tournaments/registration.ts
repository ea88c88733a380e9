import { RegisterType, TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { centsToMoney, type Account } from '../accounts'
import { createBotCharacter } from '../tables/bots'
import { seatLateEntrant } from './play'
import { giveTicket, hasTicket, takeTicket } from './prizes'
import { chargePlayer } from './rebuys'
import { isLateRegistrationOpen, isRegistrationOpen } from './status'
import { getEntryPrice, type Entrant, type Tournament } from './Tournament'

const isEliminated = (tournament: Tournament, entrant: Entrant) => tournament.eliminatedEntrants.includes(entrant)

export function getRegisterType(tournament: Tournament, account: Account) {
  const { phase, seed } = tournament
  const entrant = tournament.findEntrant(account.userId)
  if (entrant && phase === TournamentStatusCode.REGISTERING) return RegisterType.REGISTERED
  const canReEnter = entrant && seed.reEntry && isEliminated(tournament, entrant)
  if ((entrant && !canReEnter) || !isRegistrationOpen(tournament)) return RegisterType.NOTHING
  if (seed.needsTicket) return RegisterType.MAY_REGISTER
  return account.getBalance('realBalance') >= getEntryPrice(tournament)
    ? RegisterType.MAY_REGISTER
    : RegisterType.CANNOT_PAY
}

/** Who pays for an entry: the player, or the operator for a free entry. */
type Payer = 'player' | 'operator'

/**
 * Enters a player into the tournament, possibly again after they were eliminated. Charges the payer or takes the
 * player's ticket, and seats the player if the tournament is already running.
 */
export function addEntrant(tournament: Tournament, account: Account, payer: Payer = 'player') {
  const { context, seed } = tournament
  const isFree = payer === 'operator' || seed.needsTicket === true
  if (seed.needsTicket) takeTicket(tournament, account.userId)
  else chargePlayer(tournament, { account: isFree ? context.operatorAccount : account })
  const existing = tournament.findEntrant(account.userId)
  const isBot = context.tournamentBots.includes(account)
  const entrant: Entrant = existing ?? {
    account,
    bot: isBot ? createBotCharacter(context.random) : null,
    refund: isFree ? 0 : getEntryPrice(tournament),
    table: null,
    resultAt: null,
    movedFrom: new Map(),
    hasLeft: false,
    rebuys: 0,
    addOns: 0,
    offer: 0,
    auto: { rebuy: 0, addOn: false },
    knockouts: 0,
    bountyWon: 0,
    prize: 0,
    ticketWon: false,
  }
  if (existing) tournament.eliminatedEntrants.splice(tournament.eliminatedEntrants.indexOf(existing), 1)
  else tournament.entrants.push(entrant)
  entrant.resultAt = null
  // Forget the tables of the previous entry. Otherwise, closing one of them would count as leaving.
  entrant.movedFrom.clear()
  tournament.entries += 1
  tournament.hasChanged = true
  if (tournament.isRunning) seatLateEntrant(tournament, entrant)
}

/** Registers a player if possible, and returns the message that the client shows. */
export function registerPlayer(tournament: Tournament, account: Account): string {
  const registerType = getRegisterType(tournament, account)
  const { name, needsTicket } = tournament.seed
  if (registerType === RegisterType.REGISTERED || tournament.findEntrant(account.userId)?.table)
    return "You're already registered."
  if (registerType === RegisterType.CANNOT_PAY) return 'Your balance is too low for this tournament.'
  if (registerType === RegisterType.NOTHING) return 'Registration is closed.'
  if (needsTicket && !hasTicket(tournament, account.userId)) return 'You need a ticket for this tournament.'
  const isLate = isLateRegistrationOpen(tournament)
  addEntrant(tournament, account)
  return isLate ? `Welcome to ${name}. Your seat is ready.` : `You're registered for ${name}. Good luck!`
}

/** Unregisters a player before the start, with a refund. Returns the message that the client shows. */
export function unregisterPlayer(tournament: Tournament, account: Account): string {
  const entrant = tournament.findEntrant(account.userId)
  if (!entrant || tournament.phase !== TournamentStatusCode.REGISTERING) return "It's too late to unregister."
  const { price, context, entrants, seed } = tournament
  entrants.splice(entrants.indexOf(entrant), 1)
  tournament.entries -= 1
  tournament.hasChanged = true
  if (seed.needsTicket) {
    giveTicket(tournament, account.userId, seed.name)
    return "You're no longer registered. Your ticket has been returned."
  }
  tournament.collected -= price.buyIn
  tournament.bounties -= price.bounty
  context.operatorAccount.changeBalance('realBalance', -price.fee - price.bountyFee)
  const payer = entrant.refund ? account : context.operatorAccount
  payer.changeBalance('realBalance', getEntryPrice(tournament))
  const refundText = entrant.refund ? ` Your buy-in of ${centsToMoney(entrant.refund)} has been refunded.` : ''
  return `You're no longer registered.${refundText}`
}
