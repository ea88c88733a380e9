import type { Account } from '../accounts'
import { addEntrant } from './registration'
import { getEntryPrice, type Tournament } from './Tournament'

/** Number of seats that bots leave free for players, in a sit-and-go (`full`) and in a scheduled tournament. */
const SEATS_LEFT_FREE = { full: 1, scheduled: 3 }

const getAvailableBots = (tournament: Tournament): Account[] =>
  tournament.context.tournamentBots.filter(({ userId }) => !tournament.findEntrant(userId))

export function registerBot(tournament: Tournament) {
  const bots = getAvailableBots(tournament)
  if (!bots.length) return
  const bot = bots[tournament.context.random(bots.length)]!
  const price = getEntryPrice(tournament)
  if (bot.getBalance('realBalance') < price) {
    tournament.context.operatorAccount.changeBalance('realBalance', -price)
    bot.changeBalance('realBalance', price)
  }
  addEntrant(tournament, bot)
}

/** Registers as many bots as there would usually be by now. */
export function registerExpectedBots(tournament: Tournament) {
  const expected = countExpectedEntries(tournament)
  while (tournament.entries < expected) registerBot(tournament)
}

function countExpectedEntries({ seed, secondsLeft, context }: Tournament) {
  const { begins, room } = seed
  const maxBotEntries = Math.max(0, Math.min(room - SEATS_LEFT_FREE.scheduled, context.tournamentBots.length))
  const elapsedShare = typeof begins === 'object' && 'every' in begins ? 1 - secondsLeft / (begins.every * 60) : 1
  return Math.floor(maxBotEntries * elapsedShare)
}

/**
 * Registers bots one by one, so that all but the largest tournaments are nearly full when they start. A sit-and-go
 * keeps its last seat for a player, and fills up quickly once one has entered.
 */
export function registerBotsGradually(tournament: Tournament) {
  const { seed, entries, context, entrants } = tournament
  if (seed.begins === 'full') {
    const hasPlayer = entrants.some(({ bot }) => !bot)
    const maxBotEntries = seed.room - (hasPlayer ? 0 : SEATS_LEFT_FREE.full)
    if (entries < maxBotEntries && context.random(hasPlayer ? 2 : 5) === 0) registerBot(tournament)
  } else if (entries < countExpectedEntries(tournament)) registerBot(tournament)
}
