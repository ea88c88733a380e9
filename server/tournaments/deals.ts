import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { centsToMoney, type Account } from '../accounts'
import type { LoggedAction } from '../tables/Play'
import { UNITS_PER_CHIP } from './levels'
import { broadcastNotice } from './notices'
import { fixPrizes, roundToSum, getPayouts } from './prizes'
import { getStack, getPlayersByStack, type Deal, type Entrant, type Tournament } from './Tournament'

/** Returns whether a deal is possible: at the final table, players can share the prizes by the value of their chips. */
export const isDealPossible = ({ seed, tables, phase, playing }: Tournament) =>
  seed.deals === true &&
  tables.length === 1 &&
  playing.length > 1 &&
  (phase === TournamentStatusCode.STARTED || phase === TournamentStatusCode.ON_BREAK)

const getPlayersWithChips = (tournament: Tournament) =>
  getPlayersByStack(tournament).filter((entrant) => getStack(entrant) > 0)

/** Returns a string that changes after each hand, and whenever a player buys chips. */
const createChipsFingerprint = (tournament: Tournament) =>
  [
    tournament.tables[0]!.history.at(-1)?.id,
    ...getPlayersWithChips(tournament).map((entrant) => `${entrant.account.userId}:${getStack(entrant)}`),
  ].join()

/**
 * Returns the current deal. After each hand or purchase of chips, creates a new one, to which no player has agreed yet.
 */
function getOrCreateDeal(tournament: Tournament): Deal {
  const chips = createChipsFingerprint(tournament)
  if (tournament.deal?.fingerprint === chips) return tournament.deal
  const players = getPlayersWithChips(tournament)
  const sharedPrizes = getPrizes(tournament).slice(0, players.length)
  const sum = sharedPrizes.reduce((all, prize) => all + prize, 0)
  const amounts = roundToSum(sum, calculateIcmValues(players.map(getStack), sharedPrizes))
  const terms = players.map(({ account }, index) => `${account.userId}:${amounts[index]}`).join()
  return (tournament.deal = {
    fingerprint: chips,
    players,
    amounts,
    terms,
    receivers: new Set(),
    consents: new Map(),
    isAnnounced: false,
  })
}

const getPrizes = (tournament: Tournament) => getPayouts(tournament).map(({ amount }) => amount)

const BET_ACTIONS: readonly LoggedAction['action'][] = ['CALL', 'RAISE', 'ALLIN']

const getRunningHand = ({ table }: Entrant) => (table?.play?.isSettled === false ? table.play : undefined)

/** Returns how often a player has put in chips since the first raise in the running hand. */
function countBetsSinceRaise(entrant: Entrant) {
  const log = getRunningHand(entrant)?.log ?? []
  const raise = log.findIndex(({ isRaise }) => isRaise)
  const isOwnBet = ({ userId, amount }: LoggedAction) => userId === entrant.account.userId && amount > 0
  return raise < 0 ? 0 : log.slice(raise).filter(isOwnBet).length
}

/**
 * Returns whether a player can't agree to a deal at the moment. While the cards are face up, no player can: a deal
 * returns the chips in the pot, so a player who is about to lose them would always want one. Bots agree to every deal,
 * except after a call or a raise in the running hand.
 */
function isBarredFromDeal(entrant: Entrant) {
  const play = getRunningHand(entrant)
  return (
    !!play && (play.isFlipped || (entrant.bot !== null && play.log.some(({ action }) => BET_ACTIONS.includes(action))))
  )
}

/**
 * Returns whether a player agrees to a deal. Raising, or calling a raise, ends the consent, because the player is then
 * playing for the pot.
 */
const hasAgreedToDeal = ({ players, consents }: Deal, entrant: Entrant) =>
  players.includes(entrant) &&
  (entrant.bot
    ? consents.size > 0 && !isBarredFromDeal(entrant)
    : consents.get(entrant.account.userId) === countBetsSinceRaise(entrant))

/** Returns whether all players who still have chips agree to the deal. */
export function isDealAccepted(tournament: Tournament) {
  const { deal } = tournament
  return (
    isDealPossible(tournament) &&
    deal?.fingerprint === createChipsFingerprint(tournament) &&
    deal.players.every((entrant) => hasAgreedToDeal(deal, entrant))
  )
}

/** Returns whether the deal can be paid. Players without chips must first rebuy or be eliminated. */
export const canPayDeal = (tournament: Tournament) =>
  isDealAccepted(tournament) && tournament.deal!.players.length === tournament.playing.length

/**
 * Returns whether a consent is meant for this deal, and not for the shares of an earlier hand, which the client may
 * still show. If the client sends no terms, it must at least have received those of this deal.
 */
const isConsentForDeal = ({ terms, receivers }: Deal, userId: number, agreedTerms: unknown) =>
  agreedTerms === undefined ? receivers.has(userId) : agreedTerms === terms

export function setDealConsent(
  tournament: Tournament,
  { userId, userName }: Account,
  isAgreed: boolean,
  agreedTerms?: unknown,
) {
  if (!isDealPossible(tournament)) return
  const deal = getOrCreateDeal(tournament)
  const { players, consents } = deal
  const entrant = players.find(({ account }) => account.userId === userId)
  if (!isAgreed || !entrant || !isConsentForDeal(deal, userId, agreedTerms) || players.some(isBarredFromDeal))
    return void consents.delete(userId)
  consents.set(userId, countBetsSinceRaise(entrant))
  // Notifies the others only once for each deal, even if players change their minds. The deal itself shows who agrees.
  if (deal.isAnnounced || isDealAccepted(tournament)) return
  deal.isAnnounced = true
  broadcastNotice(tournament, `${userName} wants to make a deal.`, userId)
}

/** Returns the ICM value of each stack (independent chip model): the prizes, weighted by the chance of winning them. */
export function calculateIcmValues(stacks: readonly number[], prizes: readonly number[]): number[] {
  const values = stacks.map(() => 0)
  const addPrizes = (remainingPlayers: readonly number[], place: number, probability: number) => {
    const prize = prizes[place]
    if (prize === undefined || remainingPlayers.length === 0) return
    const chips = remainingPlayers.reduce((sum, player) => sum + stacks[player]!, 0)
    for (const player of remainingPlayers) {
      const winProbability = chips ? (probability * stacks[player]!) / chips : 0
      if (winProbability === 0) continue
      values[player]! += winProbability * prize
      addPrizes(
        remainingPlayers.filter((other) => other !== player),
        place + 1,
        winProbability,
      )
    }
  }
  addPrizes([...stacks.keys()], 0, 1)
  return values
}

export function fixPrizesByDeal(tournament: Tournament) {
  const deal = getOrCreateDeal(tournament)
  const { amounts } = deal
  deal.finalRows = createDealRows(tournament, deal)
  fixPrizes(tournament)
  tournament.prizes = [...amounts, ...getPrizes(tournament).slice(amounts.length)]
}

function createDealRows(tournament: Tournament, deal: Deal) {
  const prizes = getPrizes(tournament)
  return getPlayersByStack(tournament).map((entrant, index) => ({
    rank: index + 1,
    userId: entrant.account.userId,
    userName: entrant.account.userName,
    chips: Math.round(getStack(entrant) / UNITS_PER_CHIP),
    payout: centsToMoney(prizes[index] ?? 0),
    icm: centsToMoney(deal.amounts[index] ?? prizes[index] ?? 0),
    dealStatus: hasAgreedToDeal(deal, entrant),
  }))
}

/**
 * Returns the deal for the client's popup, with the consent of each player, or undefined if no deal is possible.
 * Records that the client has received these terms.
 */
export function createDealResponse(tournament: Tournament, { userId }: Account) {
  const isFinal = tournament.deal?.finalRows !== undefined
  // Create a deal only at the final table. With more players, calculating the shares would take far too long.
  if (!isFinal && !isDealPossible(tournament)) return undefined
  const deal = isFinal ? tournament.deal! : getOrCreateDeal(tournament)
  const deals = deal.finalRows ?? createDealRows(tournament, deal)
  deal.receivers.add(userId)
  return {
    action: 'DealResponse',
    userId,
    dealAccepted: deals.some((row) => row.userId === userId && row.dealStatus),
    deals,
    terms: deal.terms,
    /** Why no player can agree at the moment, or "" if they can. */
    message: !isFinal && deal.players.some(isBarredFromDeal) ? 'You can agree to a deal after this hand.' : '',
  }
}
