import { TourStatus } from '#poker/services/protocol/tournamentCodes'
import { inCents, inMoney } from '../accounts'
import type { CashTable } from '../tables/CashTable'
import { tellFreeSeat } from '../tables/seating'
import { dismissWatchers, endOffer, tellResult } from './notices'
import { payBounty, payPrize, shareByStacks } from './prizes'
import { startMessage } from './seats'
import { playerOf, standing, type Entrant, type Tournament } from './Tournament'

/** How long a tournament that is over stays in the lobby's list, in seconds. */
const STAYS_LISTED = 180
const EARLIER = 40 * 60_000

/** How long the table reads that a deal is made, in milliseconds. */
const DEAL_SHOWN = 4000

/** A player is out: he has his place, what it wins, and nothing to do at the table. */
export function leaveTournament(tournament: Tournament, entrant: Entrant, hasDeal = false) {
  const { table, hasLeft: hadLeft } = entrant
  const player = playerOf(entrant)
  if (!table || !player) return
  const place = tournament.playing.length
  payPrize(tournament, entrant, place)
  keepInCareer(entrant, place)
  table.seats[player.seat] = undefined
  endOffer(entrant)
  Object.assign(entrant, { table: null, hasLeft: false })
  tournament.out.push(entrant)
  tournament.isNews = true
  // The client lets nobody out of the table who still has a seat there.
  tellFreeSeat(table, player)
  if (!entrant.bot && !hadLeft) {
    const tell = () => awaitResult(tournament, entrant, table)
    // His result covers the table.
    if (hasDeal) table.paced(DEAL_SHOWN, tell)
    else tell()
  }
  table.emit('news')
}

/** Whoever has no table open is called back to read it. */
function awaitResult(tournament: Tournament, entrant: Entrant, table: CashTable) {
  entrant.resultAt = table
  if (table.viewers.has(entrant.account.userId)) tellResult(tournament, entrant)
  else tournament.around.call(entrant.account, startMessage(tournament, table))
}

function keepInCareer({ account: { career }, prize, ticketWon }: Entrant, place: number) {
  career.tournamentsPlayed += 1
  if (place === 1) career.tournamentsWon += 1
  if (prize > 0 || ticketWon) career.tournamentsCashed += 1
  career.totalWinnings = inMoney(inCents(career.totalWinnings) + prize)
}

/** A tournament of earlier today: only its result is left. */
export function announceResult(tournament: Tournament) {
  const left = [...tournament.entrants]
  while (left.length > 0) {
    const [entrant] = left.splice(tournament.around.chance(left.length), 1)
    payPrize(tournament, entrant!, left.length + 1)
    tournament.out.push(entrant!)
  }
  tournament.endedAt = Date.now() - EARLIER
}

/** The last one standing has won; after a deal, or where the clock decides, several stand and share. */
export function finish(tournament: Tournament) {
  const hasDeal = tournament.deal?.made !== undefined
  if (!hasDeal && tournament.seed.endsAfter) shareByStacks(tournament)
  // Those who are still seated have their result to read.
  for (const table of tournament.tables) dismissWatchers(tournament, table)
  // Nobody has won the bounties on these heads; what is left belongs to the first of them.
  for (const entrant of standing(tournament).toReversed()) {
    payBounty(tournament, entrant, tournament.playing.length > 1 ? tournament.price.bounty : tournament.bounties)
    leaveTournament(tournament, entrant, hasDeal)
  }
  Object.assign(tournament, { phase: TourStatus.FINISHED, secondsLeft: STAYS_LISTED, endedAt: Date.now() })
}
