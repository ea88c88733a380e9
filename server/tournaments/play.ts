import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import type { Showdown } from '../engine/showdown'
import { getAllPots } from '../engine/showdown'
import { centsToMoney } from '../accounts'
import { broadcastStack } from '../tables/buyIn'
import { CashTable } from '../tables/CashTable'
import { cancelHand, scheduleDeal } from '../tables/dealer'
import type { Play } from '../tables/Play'
import type { Player } from '../tables/Player'
import { startSittingOut } from '../tables/seating'
import { canPayDeal, isDealAccepted, fixPrizesByDeal } from './deals'
import { UNITS_PER_CHIP, getStakes } from './levels'
import { broadcastNotice } from './notices'
import { createHandStartFields, createSnapshotFields } from './snapshotFields'
import { payBounty, countPaidPlaces, splitTiedPrizes } from './prizes'
import { sendAvailablePurchasesToAll, offerOrBuyRebuy } from './rebuys'
import { finishTournament, payAndRemoveEntrant } from './results'
import { balanceTables, seatEntrant, sortTablesByPlayerCount, createTableStartMessage } from './seats'
import { getSeatedPlayer, type Entrant, type Loser, type Tournament } from './Tournament'

/** Seconds that players have to open their tables before the first hand. */
const SEATING_SECONDS = 6
const TURN_SECONDS = 15
const TIME_BANK_SECONDS = 30

export function startTournament(tournament: Tournament) {
  const { entrants, seed, context } = tournament
  const count = Math.ceil(entrants.length / seed.seats)
  for (let number = 1; number <= count; number++) openTournamentTable(tournament)
  const unseatedEntrants = [...entrants]
  while (unseatedEntrants.length > 0) {
    const [entrant] = unseatedEntrants.splice(context.random(unseatedEntrants.length), 1)
    seatEntrant(tournament, tournament.tables[unseatedEntrants.length % count]!, entrant!)
  }
  Object.assign(tournament, {
    phase: TournamentStatusCode.SEATING,
    secondsLeft: SEATING_SECONDS,
    startsAt: Date.now(),
    hasChanged: true,
  })
  for (const entrant of entrants) openTableOnClient(tournament, entrant)
}

function openTableOnClient(tournament: Tournament, { bot, table, account }: Entrant) {
  if (!bot && table) tournament.context.sendTableStart(account, createTableStartMessage(tournament, table))
}

function openTournamentTable(tournament: Tournament): CashTable {
  const { id, seed, gameId, context, tables, closedTables } = tournament
  const table: CashTable = new CashTable({
    roomId: id * 100 + tables.length + closedTables.length + 1,
    name: seed.name,
    lobbyId: 2,
    gameId,
    maxPlayers: seed.seats,
    smallBlind: 0,
    bigBlind: 0,
    minBuyIn: 0,
    maxBuyIn: 0,
    pace: context.pace,
    turnSeconds: TURN_SECONDS,
    timeBankSeconds: TIME_BANK_SECONDS,
    random: context.cardRandom,
    tournament: {
      tournamentId: id,
      canDeal: () => isDealingAllowed(tournament),
      getBounties: (play, result) => sumBounties(tournament, findKnockouts(tournament, table, play, result)),
      onHandSettled: (play, result) => payBountiesAndAssignButton(tournament, table, play, result),
      onTableCleared: () => handleHandEnd(tournament, table),
      getHandStartFields: (account) => createHandStartFields(tournament, account),
      getSnapshotFields: (account) => createSnapshotFields(tournament, table, account),
    },
  })
  table.stakes = getStakes(tournament)
  table.on('activity', () => context.onTableActivity(table))
  tables.push(table)
  return table
}

const isDealingAllowed = (tournament: Tournament) =>
  tournament.phase === TournamentStatusCode.STARTED &&
  tournament.secondsLeft > 0 &&
  tournament.context.areClocksRunning() &&
  !isDealAccepted(tournament)

/** Seats a late player at the table with the fewest players, or at a new one if all are full. */
export function seatLateEntrant(tournament: Tournament, entrant: Entrant) {
  const table =
    sortTablesByPlayerCount(tournament.tables).find(({ isFull }) => !isFull) ?? openTournamentTable(tournament)
  seatEntrant(tournament, table, entrant)
  openTableOnClient(tournament, entrant)
  continueTournament(tournament)
}

type Knockout = { hunter: Entrant; loser: Player }

/**
 * Returns the players who lost all their chips in a hand, if there are bounties on them. The `hunter`, who won their
 * last pot, gets the bounty.
 */
function findKnockouts(
  tournament: Tournament,
  table: CashTable,
  { hand, initialPlayers }: Play,
  { shares }: Showdown,
): Knockout[] {
  const pots = getAllPots(hand)
  const findEntrantAt = (seat: number) => {
    const player = table.seats[seat]
    return player && tournament.findEntrant(player.account.userId)
  }
  return initialPlayers.flatMap(({ seat, player: loser }) => {
    if (loser.stack > 0 || loser.topUp > 0 || tournament.price.bounty === 0) return []
    const share = shares.findLast(({ pot }) => pots[pot]!.seats.includes(seat))
    const hunter = share && findEntrantAt(share.seat)
    return hunter ? [{ hunter, loser }] : []
  })
}

function sumBounties({ price }: Tournament, knockouts: Knockout[]) {
  if (knockouts.length === 0) return undefined
  const amounts: Record<string, number> = {}
  for (const { hunter } of knockouts) {
    const { userId } = hunter.account
    amounts[userId] = (amounts[userId] ?? 0) + centsToMoney(price.bounty)
  }
  return amounts
}

function payBountiesAndAssignButton(tournament: Tournament, table: CashTable, play: Play, result: Showdown) {
  for (const { hunter, loser } of findKnockouts(tournament, table, play, result)) {
    hunter.knockouts += 1
    payBounty(tournament, hunter)
    const { userId, userName } = hunter.account
    const message = `${userName} won the bounty on ${loser.account.userName}.`
    table.broadcast({ action: 'BountyEliminatedResponse', userId, message })
  }
  if (tournament.seed.winTheButton) table.nextButtonSeat = result.shares[0]!.seat
}

function handleHandEnd(tournament: Tournament, table: CashTable) {
  for (const player of table.players) {
    if (player.topUp > 0) {
      player.stack += player.topUp
      player.topUp = 0
      broadcastStack(table, player)
    }
    if (player.sitsOutNext) startSittingOut(table, player)
  }
  const losers = table.history.at(-1)!.players.flatMap(({ userId, openingStack }) => {
    const entrant = tournament.findEntrant(userId)
    return entrant?.table === table && isOutOfChips(entrant) ? [{ entrant, openingStack }] : []
  })
  // If several players lose all their chips in one hand, the player who started the hand with more chips gets the
  // better place.
  tournament.losers.push(losers.toSorted((a, b) => a.openingStack - b.openingStack))
  for (const { entrant } of losers) offerOrBuyRebuy(tournament, entrant)
  tournament.hasChanged = true
  continueTournament(tournament)
}

const isOutOfChips = (entrant: Entrant) => getSeatedPlayer(entrant)?.stack === 0

/**
 * Eliminates players without chips, in the order in which they went broke. Players who went broke in the same hand are
 * eliminated together, once all of them have answered their rebuy offers.
 */
function eliminatePlayersWithoutChips(tournament: Tournament) {
  for (const hand of tournament.losers.splice(0)) {
    const losers = hand.filter(({ entrant }) => isOutOfChips(entrant))
    // Once a prize has been paid, rebuys are no longer possible. So all pending offers must be answered before that.
    const reachesPrizes = tournament.playing.length - losers.length < countPaidPlaces(tournament)
    const entrantsWithOffers = reachesPrizes ? tournament.playing : losers.map(({ entrant }) => entrant)
    if (tournament.losers.length > 0 || entrantsWithOffers.some(({ offer }) => offer > 0))
      tournament.losers.push(losers)
    else eliminatePlayersTogether(tournament, losers)
  }
}

function eliminatePlayersTogether(tournament: Tournament, losers: readonly Loser[]) {
  const hadFixedPrizes = !!tournament.prizes
  for (const [index, { entrant, openingStack }] of losers.entries()) {
    const tiedLosers = losers.slice(index).filter((other) => other.openingStack === openingStack)
    splitTiedPrizes(tournament, tiedLosers.length)
    payAndRemoveEntrant(tournament, entrant)
  }
  // Once the first prize is paid, rebuys and add-ons are no longer available.
  if (!hadFixedPrizes && tournament.prizes) sendAvailablePurchasesToAll(tournament)
}

/**
 * Continues the tournament after any event. Eliminates players without chips. Then ends the tournament, or balances the
 * tables and schedules the next hands.
 */
export function continueTournament(tournament: Tournament) {
  if (!tournament.isRunning) return
  eliminatePlayersWithoutChips(tournament)
  if (canPayDeal(tournament)) return finishByDeal(tournament)
  if (isTournamentDecided(tournament)) return cancelHandsAndFinish(tournament)
  const tablesBefore = tournament.tables.length
  balanceTables(tournament)
  if (tablesBefore > 1 && tournament.tables.length === 1) broadcastNotice(tournament, 'Welcome to the final table!')
  scheduleDeals(tournament)
}

/** Returns whether only the winner is left, or there is a ticket for each remaining player. */
const isTournamentDecided = (tournament: Tournament) =>
  tournament.playing.length <= (tournament.seed.ticketsTo ? countPaidPlaces(tournament) : 1)

/** Cancels the running hands, which no longer matter, and ends the tournament. */
function cancelHandsAndFinish(tournament: Tournament) {
  for (const table of tournament.tables) cancelHand(table)
  finishTournament(tournament)
}

function finishByDeal(tournament: Tournament) {
  broadcastNotice(tournament, 'Everyone has agreed to the deal. Each player gets their share.')
  fixPrizesByDeal(tournament)
  cancelHandsAndFinish(tournament)
}

export function scheduleDeals(tournament: Tournament) {
  for (const table of tournament.tables) {
    if (!table.play) table.stakes = getStakes(tournament)
    scheduleDeal(table)
  }
}

export const countChipsInPlay = ({ tables }: Tournament) =>
  tables.reduce((sum, { chips }) => sum + chips, 0) / UNITS_PER_CHIP
