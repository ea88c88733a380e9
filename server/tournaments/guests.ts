import type { Account } from '../accounts'
import { enter } from './registration'
import { priceOf, type Tournament } from './Tournament'

/** Seats that the house leaves to players who look in. */
const LEFT_FREE = { full: 1, scheduled: 3 }

const mayCome = (tournament: Tournament): Account[] =>
  tournament.around.regulars.filter(({ userId }) => !tournament.entrantOf(userId))

export function inviteOne(tournament: Tournament) {
  const guests = mayCome(tournament)
  if (!guests.length) return
  const guest = guests[tournament.around.chance(guests.length)]!
  const price = priceOf(tournament)
  if (guest.balance('realBalance') < price) {
    tournament.around.house.move('realBalance', -price)
    guest.move('realBalance', price)
  }
  enter(tournament, guest)
}

/** As many as the house usually sends. */
export function fillUp(tournament: Tournament) {
  const expected = expectedNow(tournament)
  while (tournament.entries < expected) inviteOne(tournament)
}

function expectedNow({ seed, secondsLeft, around }: Tournament) {
  const { begins, room } = seed
  const most = Math.max(0, Math.min(room - LEFT_FREE.scheduled, around.regulars.length))
  const passed = typeof begins === 'object' && 'every' in begins ? 1 - secondsLeft / (begins.every * 60) : 1
  return Math.floor(most * passed)
}

/**
 * The house's players come little by little, so that a tournament is well filled when it begins. One that waits for its
 * last seat keeps it for a player, and fills up quickly once he is there.
 */
export function letGuestsIn(tournament: Tournament) {
  const { seed, entries, around, entrants } = tournament
  if (seed.begins === 'full') {
    const hasPlayer = entrants.some(({ bot }) => !bot)
    const most = seed.room - (hasPlayer ? 0 : LEFT_FREE.full)
    if (entries < most && around.chance(hasPlayer ? 2 : 5) === 0) inviteOne(tournament)
  } else if (entries < expectedNow(tournament)) inviteOne(tournament)
}
