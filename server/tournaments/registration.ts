import { RegisterType, TourStatus } from '#poker/services/protocol/tournamentCodes'
import { inMoney, type Account } from '../accounts'
import { botCharacter } from '../tables/bots'
import { seatLate } from './play'
import { giveTicket, hasTicket, takeTicket } from './prizes'
import { charge } from './rebuys'
import { isLateOpen, isOpen } from './status'
import { priceOf, type Entrant, type Tournament } from './Tournament'

const isOut = (tournament: Tournament, entrant: Entrant) => tournament.out.includes(entrant)

export function offerTo(tournament: Tournament, account: Account) {
  const { phase, seed } = tournament
  const entrant = tournament.entrantOf(account.userId)
  if (entrant && phase === TourStatus.REGISTERING) return RegisterType.REGISTERED
  const mayReturn = entrant && seed.reEntry && isOut(tournament, entrant)
  if ((entrant && !mayReturn) || !isOpen(tournament)) return RegisterType.NOTHING
  if (seed.needsTicket) return RegisterType.MAY_REGISTER
  return account.balance('realBalance') >= priceOf(tournament) ? RegisterType.MAY_REGISTER : RegisterType.CANNOT_PAY
}

/** Who pays for an entry: the player himself, or the house when it has invited him. */
type Payer = 'own money' | 'the house'

/** Takes a player in; one who is out may come back where that is allowed. */
export function enter(tournament: Tournament, account: Account, payer: Payer = 'own money') {
  const { around, seed } = tournament
  const isFree = payer === 'the house' || seed.needsTicket === true
  if (seed.needsTicket) takeTicket(tournament, account.userId)
  else charge(tournament, { account: isFree ? around.house : account })
  const known = tournament.entrantOf(account.userId)
  const isRegular = around.regulars.includes(account)
  const entrant: Entrant = known ?? {
    account,
    bot: isRegular ? botCharacter(around.chance) : null,
    paid: isFree ? 0 : priceOf(tournament),
    table: null,
    resultAt: null,
    takenFrom: new Map(),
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
  if (known) tournament.out.splice(tournament.out.indexOf(known), 1)
  else tournament.entrants.push(entrant)
  entrant.resultAt = null
  // Whoever closes a table of his last entry leaves nothing.
  entrant.takenFrom.clear()
  tournament.entries += 1
  tournament.isNews = true
  if (tournament.isRunning) seatLate(tournament, entrant)
}

/** Answers in words, which the client shows as they are. */
export function register(tournament: Tournament, account: Account): string {
  const offer = offerTo(tournament, account)
  const { name, needsTicket } = tournament.seed
  if (offer === RegisterType.REGISTERED || tournament.entrantOf(account.userId)?.table)
    return 'You are registered already.'
  if (offer === RegisterType.CANNOT_PAY) return 'Your balance is too low for this tournament.'
  if (offer === RegisterType.NOTHING) return 'Registration is closed.'
  if (needsTicket && !hasTicket(tournament, account.userId)) return 'You need a ticket for this tournament.'
  const isLate = isLateOpen(tournament)
  enter(tournament, account)
  return isLate ? `Welcome to ${name}. Your seat is waiting.` : `You are registered for ${name}. Good luck!`
}

/** Until the start everybody gets back what he has paid. */
export function unregister(tournament: Tournament, account: Account): string {
  const entrant = tournament.entrantOf(account.userId)
  if (!entrant || tournament.phase !== TourStatus.REGISTERING) return 'It is too late to unregister.'
  const { price, around, entrants, seed } = tournament
  entrants.splice(entrants.indexOf(entrant), 1)
  tournament.entries -= 1
  tournament.isNews = true
  if (seed.needsTicket) {
    giveTicket(tournament, account.userId, seed.name)
    return 'You are no longer registered. Your ticket is yours again.'
  }
  tournament.collected -= price.buyIn
  tournament.bounties -= price.bounty
  around.house.move('realBalance', -price.fee - price.bountyFee)
  const payer = entrant.paid ? account : around.house
  payer.move('realBalance', priceOf(tournament))
  const returned = entrant.paid ? ` ${inMoney(entrant.paid)} has been returned.` : ''
  return `You are no longer registered.${returned}`
}
