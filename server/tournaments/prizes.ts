import { TourStatus } from '#poker/services/protocol/tournamentCodes'
import { inCents } from '../accounts'
import { stackOf, standing, type Entrant, type Tournament } from './Tournament'

/** Shares in percent by the number of entries they hold for. */
const LADDERS: { from: number; to: number; shares: number[] }[] = [
  { from: 2, to: 3, shares: [100] },
  { from: 4, to: 6, shares: [65, 35] },
  { from: 7, to: 9, shares: [50, 30, 20] },
  { from: 10, to: 18, shares: [40, 27, 19, 14] },
  { from: 19, to: 2000, shares: [30, 20, 14, 11, 9, 7, 5, 4] },
]
const TICKETS = 2

export const payoutTable = () =>
  Object.fromEntries(
    LADDERS.map(({ from, to, shares }) => [
      `${from}-${to}`,
      Object.fromEntries(shares.map((share, place) => [place + 1, share])),
    ]),
  )

/** It begins when it is full. */
const willBeFull = ({ seed, phase }: Tournament) => seed.begins === 'full' && phase === TourStatus.REGISTERING

/** Whoever comes back is an entry more, but wins only once. While nobody has entered, a full house is reckoned with. */
function sharesOf(tournament: Tournament) {
  const { entries, entrants, seed } = tournament
  // Where the clock decides, no place has a prize of its own.
  if (seed.endsAfter) return []
  const isFull = entries === 0 || willBeFull(tournament)
  const count = isFull ? seed.room : entries
  const players = isFull ? seed.room : entrants.length
  return LADDERS.findLast(({ from, shares }) => from <= count && shares.length <= players)?.shares ?? LADDERS[0]!.shares
}

export function poolOf(tournament: Tournament) {
  const { seed, collected, price } = tournament
  return Math.max(inCents(seed.guaranteed ?? 0), willBeFull(tournament) ? seed.room * price.buyIn : collected)
}
export const placesPaid = (tournament: Tournament) =>
  tournament.prizes?.length ?? (tournament.seed.ticketsTo ? TICKETS : sharesOf(tournament).length)

/** What each place wins, or would win now. Odd cents belong to the winner. */
export function ladderOf(tournament: Tournament): { amount: number; share: number }[] {
  const pool = poolOf(tournament)
  const places = placesPaid(tournament)
  if (tournament.seed.ticketsTo) return Array.from({ length: places }, () => ({ amount: 0, share: 100 / places }))
  // A deal and the clock share otherwise than the table says.
  if (tournament.prizes) return tournament.prizes.map((amount) => ({ amount, share: (100 * amount) / (pool || 1) }))
  const shares = sharesOf(tournament)
  const amounts = exactly(
    pool,
    shares.map((share) => (pool * share) / 100),
  )
  return amounts.map((amount, place) => ({ amount, share: shares[place]! }))
}

/** The first prize is due: from now on nothing can change what there is to win. */
export function closePool(tournament: Tournament) {
  if (tournament.prizes) return
  const { around, collected, seed } = tournament
  const prizes = ladderOf(tournament).map(({ amount }) => amount)
  // The house adds what it has promised; where it gives tickets, it keeps the buy-ins for them.
  around.house.move('realBalance', collected - (seed.ticketsTo ? 0 : poolOf(tournament)))
  tournament.prizes = prizes
}

/** Pays what a place has won. */
export function payPrize(tournament: Tournament, entrant: Entrant, place: number) {
  if (place > placesPaid(tournament)) return
  closePool(tournament)
  entrant.prize = tournament.prizes![place - 1] ?? 0
  entrant.account.move('realBalance', entrant.prize)
  const { ticketsTo } = tournament.seed
  if (!ticketsTo) return
  entrant.ticketWon = true
  giveTicket(tournament, entrant.account.userId, ticketsTo)
}

/** Equal players who go out together share what their places win; of tickets each gets one. */
export function shareEqualPlaces(tournament: Tournament, count: number) {
  const last = tournament.playing.length
  const first = last - count
  if (count < 2 || first >= placesPaid(tournament)) return
  closePool(tournament)
  const prizes = tournament.prizes!
  const sum = prizes.slice(first, last).reduce((all, prize) => all + prize, 0)
  prizes.splice(first, count, ...exactly(sum, Array<number>(count).fill(sum / count)))
}

/** The time is up: everybody still playing wins his part of the chips. */
export function shareByStacks(tournament: Tournament) {
  const pool = poolOf(tournament)
  const stacks = standing(tournament).map(stackOf)
  const chips = stacks.reduce((sum, stack) => sum + stack, 0)
  closePool(tournament)
  tournament.prizes = exactly(
    pool,
    stacks.map((stack) => (pool * stack) / chips),
  )
}

/** A whole cent can come out of the reckoning as a little less. */
const DUST = 1e-6

/** Whole cents that make up the sum; odd ones belong to the first. */
export function exactly(sum: number, amounts: readonly number[]) {
  const whole = amounts.map((amount) => Math.floor(amount + DUST))
  const missing = sum - whole.reduce((all, amount) => all + amount, 0)
  return whole.map((amount, place) => (place === 0 ? amount + missing : amount))
}

export function giveTicket({ around: { tickets } }: Tournament, userId: number, name: string) {
  tickets.set(userId, [...(tickets.get(userId) ?? []), name])
}
export function takeTicket({ around: { tickets }, seed }: Tournament, userId: number) {
  const own = tickets.get(userId) ?? []
  if (own.includes(seed.name)) tickets.set(userId, own.toSpliced(own.indexOf(seed.name), 1))
}
export const hasTicket = ({ around: { tickets }, seed }: Tournament, userId: number) =>
  seed.needsTicket === true && tickets.get(userId)?.includes(seed.name) === true

/** Whoever threw a player out wins the bounty on his head; it falls due again after a rebuy. */
export function payBounty(tournament: Tournament, hunter: Entrant, amount = tournament.price.bounty) {
  tournament.bounties -= amount
  hunter.bountyWon += amount
  hunter.account.move('realBalance', amount)
}
