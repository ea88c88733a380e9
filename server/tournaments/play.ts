import { TourStatus } from '#poker/services/protocol/tournamentCodes'
import type { Showdown } from '../engine/showdown'
import { allPots } from '../engine/showdown'
import { inMoney } from '../accounts'
import { showStack } from '../tables/buyIn'
import { CashTable } from '../tables/CashTable'
import { callOff, wake } from '../tables/dealer'
import type { Play } from '../tables/Play'
import type { Player } from '../tables/Player'
import { startSittingOut } from '../tables/seating'
import { isDealMade, isDealWanted, shareByDeal } from './deals'
import { CHIP, stakesOf } from './levels'
import { tellEverybody } from './notices'
import { dealFields, pictureFields } from './picture'
import { payBounty, placesPaid, shareEqualPlaces } from './prizes'
import { changeSales, offerRebuy } from './rebuys'
import { finish, leaveTournament } from './results'
import { balance, seatAt, smallestFirst, startMessage } from './seats'
import { playerOf, type Entrant, type Loser, type Tournament } from './Tournament'

/** Seconds for the players to come to their tables. */
const SEATING = 6
const TURN = 15
const TIME_BANK = 30

export function begin(tournament: Tournament) {
  const { entrants, seed, around } = tournament
  const count = Math.ceil(entrants.length / seed.seats)
  for (let number = 1; number <= count; number++) openTable(tournament)
  const left = [...entrants]
  while (left.length > 0) {
    const [entrant] = left.splice(around.chance(left.length), 1)
    seatAt(tournament, tournament.tables[left.length % count]!, entrant!)
  }
  Object.assign(tournament, { phase: TourStatus.SEATING, secondsLeft: SEATING, startsAt: Date.now(), isNews: true })
  for (const entrant of entrants) callToTable(tournament, entrant)
}

function callToTable(tournament: Tournament, { bot, table, account }: Entrant) {
  if (!bot && table) tournament.around.call(account, startMessage(tournament, table))
}

function openTable(tournament: Tournament): CashTable {
  const { id, seed, gameId, around, tables, emptied } = tournament
  const table: CashTable = new CashTable({
    roomId: id * 100 + tables.length + emptied.length + 1,
    name: seed.name,
    lobbyId: 2,
    gameId,
    maxPlayers: seed.seats,
    smallBlind: 0,
    bigBlind: 0,
    minBuyIn: 0,
    maxBuyIn: 0,
    pace: around.pace,
    turnSeconds: TURN,
    timeBankSeconds: TIME_BANK,
    chance: around.cards,
    tournament: {
      tournamentId: id,
      mayDeal: () => mayDeal(tournament),
      bounties: (play, result) => bountiesOf(tournament, knockouts(tournament, table, play, result)),
      handSettled: (play, result) => settleBounties(tournament, table, play, result),
      betweenHands: () => afterHand(tournament, table),
      dealFields: (account) => dealFields(tournament, account),
      pictureFields: (account) => pictureFields(tournament, table, account),
    },
  })
  table.stakes = stakesOf(tournament)
  table.on('news', () => around.news(table))
  tables.push(table)
  return table
}

const mayDeal = (tournament: Tournament) =>
  tournament.phase === TourStatus.STARTED &&
  tournament.secondsLeft > 0 &&
  tournament.around.isOpen() &&
  !isDealWanted(tournament)

/** A latecomer sits down where most seats are free. */
export function seatLate(tournament: Tournament, entrant: Entrant) {
  const table = smallestFirst(tournament.tables).find(({ isFull }) => !isFull) ?? openTable(tournament)
  seatAt(tournament, table, entrant)
  callToTable(tournament, entrant)
  goOn(tournament)
}

type Knockout = { hunter: Entrant; loser: Player }

/** Whoever won the last pot that a player had chips in has thrown him out. */
function knockouts(tournament: Tournament, table: CashTable, { hand, line }: Play, { shares }: Showdown): Knockout[] {
  const pots = allPots(hand)
  const entrantAt = (seat: number) => {
    const player = table.seats[seat]
    return player && tournament.entrantOf(player.account.userId)
  }
  return line.flatMap(({ seat, player: loser }) => {
    if (loser.stack > 0 || loser.topUp > 0 || tournament.price.bounty === 0) return []
    const share = shares.findLast(({ pot }) => pots[pot]!.seats.includes(seat))
    const hunter = share && entrantAt(share.seat)
    return hunter ? [{ hunter, loser }] : []
  })
}

function bountiesOf({ price }: Tournament, won: Knockout[]) {
  if (won.length === 0) return undefined
  const amounts: Record<string, number> = {}
  for (const { hunter } of won) {
    const { userId } = hunter.account
    amounts[userId] = (amounts[userId] ?? 0) + inMoney(price.bounty)
  }
  return amounts
}

function settleBounties(tournament: Tournament, table: CashTable, play: Play, result: Showdown) {
  for (const { hunter, loser } of knockouts(tournament, table, play, result)) {
    hunter.knockouts += 1
    payBounty(tournament, hunter)
    const { userId, userName } = hunter.account
    const message = `${userName} wins the bounty on ${loser.account.userName}.`
    table.push({ action: 'BountyEliminatedResponse', userId, message })
  }
  if (tournament.seed.winTheButton) table.wonButton = result.shares[0]!.seat
}

function afterHand(tournament: Tournament, table: CashTable) {
  for (const player of table.players) {
    if (player.topUp > 0) {
      player.stack += player.topUp
      player.topUp = 0
      showStack(table, player)
    }
    if (player.sitsOutNext) startSittingOut(table, player)
  }
  const losers = table.history.at(-1)!.players.flatMap(({ userId, opening }) => {
    const entrant = tournament.entrantOf(userId)
    return entrant?.table === table && isBroke(entrant) ? [{ entrant, opening }] : []
  })
  // Of several who lose everything in one hand, he who had more goes further.
  tournament.losers.push(losers.toSorted((one, other) => one.opening - other.opening))
  for (const { entrant } of losers) offerRebuy(tournament, entrant)
  tournament.isNews = true
  goOn(tournament)
}

const isBroke = (entrant: Entrant) => playerOf(entrant)?.stack === 0

/**
 * Those who have lost everything in one hand are out together, once all of them have said whether they buy in again, and
 * not before those of an earlier hand.
 */
function givePlaces(tournament: Tournament) {
  for (const hand of tournament.losers.splice(0)) {
    const losers = hand.filter(({ entrant }) => isBroke(entrant))
    // Once a prize is paid nobody can buy in again, so it waits for everybody who is being asked.
    const isPaid = tournament.playing.length - losers.length < placesPaid(tournament)
    const asked = isPaid ? tournament.playing : losers.map(({ entrant }) => entrant)
    if (tournament.losers.length > 0 || asked.some(({ offer }) => offer > 0)) tournament.losers.push(losers)
    else letOut(tournament, losers)
  }
}

function letOut(tournament: Tournament, losers: readonly Loser[]) {
  const hadPrizes = !!tournament.prizes
  for (const [place, { entrant, opening }] of losers.entries()) {
    const equals = losers.slice(place).filter((other) => other.opening === opening)
    shareEqualPlaces(tournament, equals.length)
    leaveTournament(tournament, entrant)
  }
  // The first prize ends all sales.
  if (!hadPrizes && tournament.prizes) changeSales(tournament)
}

/** Whatever the last event allows: the end, a better seating, the next hands. */
export function goOn(tournament: Tournament) {
  if (!tournament.isRunning) return
  givePlaces(tournament)
  if (isDealMade(tournament)) return payDeal(tournament)
  if (isDecided(tournament)) return end(tournament)
  const tablesBefore = tournament.tables.length
  balance(tournament)
  if (tablesBefore > 1 && tournament.tables.length === 1) tellEverybody(tournament, 'Welcome to the final table!')
  wakeTables(tournament)
}

/** One has won, or there is a ticket for everybody who is left. */
const isDecided = (tournament: Tournament) =>
  tournament.playing.length <= (tournament.seed.ticketsTo ? placesPaid(tournament) : 1)

/** No card can change anything any more. */
function end(tournament: Tournament) {
  for (const table of tournament.tables) callOff(table)
  finish(tournament)
}

function payDeal(tournament: Tournament) {
  tellEverybody(tournament, 'The deal is made. Each gets his share.')
  shareByDeal(tournament)
  end(tournament)
}

export function wakeTables(tournament: Tournament) {
  for (const table of tournament.tables) {
    if (!table.play) table.stakes = stakesOf(tournament)
    wake(table)
  }
}

export const chipsInPlay = ({ tables }: Tournament) => tables.reduce((sum, { chips }) => sum + chips, 0) / CHIP
