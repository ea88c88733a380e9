import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { toCents } from '../accounts'
import { getStack, getPlayersByStack, type Entrant, type Tournament } from './Tournament'

/** Shares of the prize pool in percent, by number of entries. */
const PAYOUTS: { from: number; to: number; shares: number[] }[] = [
  { from: 2, to: 3, shares: [100] },
  { from: 4, to: 6, shares: [65, 35] },
  { from: 7, to: 9, shares: [50, 30, 20] },
  { from: 10, to: 18, shares: [40, 27, 19, 14] },
  { from: 19, to: 2000, shares: [30, 20, 14, 11, 9, 7, 5, 4] },
]
const TICKET_COUNT = 2

export const createPayoutTable = () =>
  Object.fromEntries(
    PAYOUTS.map(({ from, to, shares }) => [
      `${from}-${to}`,
      Object.fromEntries(shares.map((share, index) => [index + 1, share])),
    ]),
  )

/** Returns whether a tournament is a sit-and-go that hasn't started yet, and so will be full when it starts. */
const willBeFull = ({ seed, phase }: Tournament) => seed.begins === 'full' && phase === TournamentStatusCode.REGISTERING

/**
 * Returns the shares of the paid places. Re-entries count as entries, but there are never more prizes than players.
 * Before the first entry, and until a sit-and-go starts, the tournament is assumed to be full.
 */
function getPayoutShares(tournament: Tournament) {
  const { entries, entrants, seed } = tournament
  // If the tournament ends by the clock, prizes depend on the stacks and not on the places.
  if (seed.endsAfter) return []
  const isFull = entries === 0 || willBeFull(tournament)
  const count = isFull ? seed.room : entries
  const players = isFull ? seed.room : entrants.length
  return PAYOUTS.findLast(({ from, shares }) => from <= count && shares.length <= players)?.shares ?? PAYOUTS[0]!.shares
}

export function getPrizePool(tournament: Tournament) {
  const { seed, collected, price } = tournament
  return Math.max(toCents(seed.guaranteed ?? 0), willBeFull(tournament) ? seed.room * price.buyIn : collected)
}
export const countPaidPlaces = (tournament: Tournament) =>
  tournament.prizes?.length ?? (tournament.seed.ticketsTo ? TICKET_COUNT : getPayoutShares(tournament).length)

/**
 * Returns the prize for each place. Until the prizes are fixed, they can still change. The winner gets the odd cents.
 */
export function getPayouts(tournament: Tournament): { amount: number; share: number }[] {
  const pool = getPrizePool(tournament)
  const places = countPaidPlaces(tournament)
  if (tournament.seed.ticketsTo) return Array.from({ length: places }, () => ({ amount: 0, share: 100 / places }))
  // After a deal, or an end by the clock, the shares differ from the payout table.
  if (tournament.prizes) return tournament.prizes.map((amount) => ({ amount, share: (100 * amount) / (pool || 1) }))
  const shares = getPayoutShares(tournament)
  const amounts = roundToSum(
    pool,
    shares.map((share) => (pool * share) / 100),
  )
  return amounts.map((amount, index) => ({ amount, share: shares[index]! }))
}

/**
 * Fixes all prizes, and settles the difference between them and the buy-ins with the operator. Must be called before
 * the first prize is paid.
 */
export function fixPrizes(tournament: Tournament) {
  if (tournament.prizes) return
  const { context, collected, seed } = tournament
  const prizes = getPayouts(tournament).map(({ amount }) => amount)
  // The operator pays what the buy-ins don't cover. If the prizes are tickets, the operator keeps the buy-ins.
  context.operatorAccount.changeBalance('realBalance', collected - (seed.ticketsTo ? 0 : getPrizePool(tournament)))
  tournament.prizes = prizes
}

/** Pays a player the prize for their place, if there is one. */
export function payPrize(tournament: Tournament, entrant: Entrant, place: number) {
  if (place > countPaidPlaces(tournament)) return
  fixPrizes(tournament)
  entrant.prize = tournament.prizes![place - 1] ?? 0
  entrant.account.changeBalance('realBalance', entrant.prize)
  const { ticketsTo } = tournament.seed
  if (!ticketsTo) return
  entrant.ticketWon = true
  giveTicket(tournament, entrant.account.userId, ticketsTo)
}

/**
 * Splits the prizes of players who are eliminated together with equal stacks. If the prizes are tickets, each gets one.
 */
export function splitTiedPrizes(tournament: Tournament, playerCount: number) {
  const last = tournament.playing.length
  const first = last - playerCount
  if (playerCount < 2 || first >= countPaidPlaces(tournament)) return
  fixPrizes(tournament)
  const prizes = tournament.prizes!
  const sum = prizes.slice(first, last).reduce((all, prize) => all + prize, 0)
  prizes.splice(first, playerCount, ...roundToSum(sum, Array<number>(playerCount).fill(sum / playerCount)))
}

/** Splits the prize pool in proportion to the stacks, when a tournament ends by the clock. */
export function splitPrizePoolByStacks(tournament: Tournament) {
  const pool = getPrizePool(tournament)
  const stacks = getPlayersByStack(tournament).map(getStack)
  const chips = stacks.reduce((sum, stack) => sum + stack, 0)
  fixPrizes(tournament)
  tournament.prizes = roundToSum(
    pool,
    stacks.map((stack) => (pool * stack) / chips),
  )
}

/** Tolerance for rounding errors, because the calculation can return slightly less than a whole cent. */
const ROUNDING_TOLERANCE = 1e-6

/** Rounds to whole cents that add up to `sum`. The first amount gets the remainder. */
export function roundToSum(sum: number, amounts: readonly number[]) {
  const whole = amounts.map((amount) => Math.floor(amount + ROUNDING_TOLERANCE))
  const missing = sum - whole.reduce((all, amount) => all + amount, 0)
  return whole.map((amount, index) => (index === 0 ? amount + missing : amount))
}

export function giveTicket({ context: { tickets } }: Tournament, userId: number, tournamentName: string) {
  tickets.set(userId, [...(tickets.get(userId) ?? []), tournamentName])
}
export function takeTicket({ context: { tickets }, seed }: Tournament, userId: number) {
  const ownTickets = tickets.get(userId) ?? []
  if (ownTickets.includes(seed.name)) tickets.set(userId, ownTickets.toSpliced(ownTickets.indexOf(seed.name), 1))
}
export const hasTicket = ({ context: { tickets }, seed }: Tournament, userId: number) =>
  seed.needsTicket === true && tickets.get(userId)?.includes(seed.name) === true

/** Pays a player the bounty for eliminating another player. If that player rebuys, there is a new bounty on them. */
export function payBounty(tournament: Tournament, hunter: Entrant, amount = tournament.price.bounty) {
  tournament.bounties -= amount
  hunter.bountyWon += amount
  hunter.account.changeBalance('realBalance', amount)
}
