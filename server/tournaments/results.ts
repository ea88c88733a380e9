import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { toCents, centsToMoney } from '../accounts'
import type { CashTable } from '../tables/CashTable'
import { broadcastFreeSeat } from '../tables/seating'
import { dismissSpectators, endRebuyOffer, sendResult } from './notices'
import { payBounty, payPrize, splitPrizePoolByStacks } from './prizes'
import { createTableStartMessage } from './seats'
import { getSeatedPlayer, getPlayersByStack, type Entrant, type Tournament } from './Tournament'

/** Minimum time that a finished tournament stays in the lobby's list, in seconds. */
const LISTED_SECONDS = 180
const PAST_RESULT_AGE_MS = 40 * 60_000

/** How long the message about a deal is shown before the players get their results, in milliseconds. */
const DEAL_SHOWN_MS = 4000

/**
 * Ends the tournament for a player who is out or has won: pays the prize for their place and frees their seat. Sends
 * the result to players who haven't left.
 */
export function payAndRemoveEntrant(tournament: Tournament, entrant: Entrant, isAfterDeal = false) {
  const { table, hasLeft: hadLeftTable } = entrant
  const player = getSeatedPlayer(entrant)
  if (!table || !player) return
  const place = tournament.playing.length
  payPrize(tournament, entrant, place)
  addResultToCareer(entrant, place)
  table.seats[player.seat] = undefined
  endRebuyOffer(entrant)
  Object.assign(entrant, { table: null, hasLeft: false })
  tournament.eliminatedEntrants.push(entrant)
  tournament.hasChanged = true
  // Notify the player too. Otherwise, their client would still treat them as seated.
  broadcastFreeSeat(table, player)
  if (!entrant.bot && !hadLeftTable) {
    const sendResultNow = () => deliverResult(tournament, entrant, table)
    // After a deal, delay the result, because it would cover the message about the deal.
    if (isAfterDeal) table.runAfterPause(DEAL_SHOWN_MS, sendResultNow)
    else sendResultNow()
  }
  table.emit('activity')
}

/** Sends a player their result. If their table isn't open, the lobby opens it first, to show the result there. */
function deliverResult(tournament: Tournament, entrant: Entrant, table: CashTable) {
  entrant.resultAt = table
  if (table.viewers.has(entrant.account.userId)) sendResult(tournament, entrant)
  else tournament.context.sendTableStart(entrant.account, createTableStartMessage(tournament, table))
}

function addResultToCareer({ account: { career }, prize, ticketWon }: Entrant, place: number) {
  career.tournamentsPlayed += 1
  if (place === 1) career.tournamentsWon += 1
  if (prize > 0 || ticketWon) career.tournamentsCashed += 1
  career.totalWinnings = centsToMoney(toCents(career.totalWinnings) + prize)
}

/**
 * Simulates the result of a tournament that is already finished when the server starts: eliminates the players in
 * random order and pays the prizes.
 */
export function simulatePastResult(tournament: Tournament) {
  const remainingEntrants = [...tournament.entrants]
  while (remainingEntrants.length > 0) {
    const [entrant] = remainingEntrants.splice(tournament.context.random(remainingEntrants.length), 1)
    payPrize(tournament, entrant!, remainingEntrants.length + 1)
    tournament.eliminatedEntrants.push(entrant!)
  }
  tournament.endedAt = Date.now() - PAST_RESULT_AGE_MS
}

/** Ends a tournament and pays the remaining players. There can be several, for example after a deal. */
export function finishTournament(tournament: Tournament) {
  const isAfterDeal = tournament.deal?.finalRows !== undefined
  if (!isAfterDeal && tournament.seed.endsAfter) splitPrizePoolByStacks(tournament)
  // Players with a seat aren't told to leave, because they get their results.
  for (const table of tournament.tables) dismissSpectators(tournament, table)
  // Each remaining player gets the bounty on themselves. The winner gets all bounties that are left.
  for (const entrant of getPlayersByStack(tournament).toReversed()) {
    payBounty(tournament, entrant, tournament.playing.length > 1 ? tournament.price.bounty : tournament.bounties)
    payAndRemoveEntrant(tournament, entrant, isAfterDeal)
  }
  Object.assign(tournament, { phase: TournamentStatusCode.FINISHED, secondsLeft: LISTED_SECONDS, endedAt: Date.now() })
}
