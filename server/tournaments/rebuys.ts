import type { AddonLoadResponse, RebuyAutoButtonResponse, RebuyLoadResponse } from '#poker/services/protocol/tournament'
import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { centsToMoney, type Account } from '../accounts'
import type { CashTable } from '../tables/CashTable'
import { findHandPlayer } from '../tables/Play'
import { addBoughtChips, type Player } from '../tables/Player'
import { broadcastStack } from '../tables/buyIn'
import { UNITS_PER_CHIP, LEVELS_BETWEEN_BREAKS } from './levels'
import { endRebuyOffer } from './notices'
import { getSeatedPlayer, getEntryPrice, getStack, type Entrant, type Tournament } from './Tournament'

const REBUY_OFFER_SECONDS = 20

const canAfford = (tournament: Tournament, { account }: Entrant, times = 1) =>
  account.getBalance('realBalance') >= getEntryPrice(tournament) * times

/** Charges a player for a number of entries, rebuys or add-ons. */
export function chargePlayer(tournament: Tournament, { account }: Pick<Entrant, 'account'>, times = 1) {
  const { price, context } = tournament
  account.changeBalance('realBalance', -getEntryPrice(tournament) * times)
  context.operatorAccount.changeBalance('realBalance', (price.fee + price.bountyFee) * times)
  tournament.collected += price.buyIn * times
  tournament.bounties += price.bounty * times
}

/**
 * Adds bought chips to the player's stack. If the player is still in a hand, the chips are added when the hand is over.
 */
function addChips({ table }: Entrant, player: Player, chips: number) {
  if (findHandPlayer(table!.play, player)) {
    player.topUp += chips * UNITS_PER_CHIP
    return
  }
  addBoughtChips(player, chips * UNITS_PER_CHIP)
  broadcastStack(table!, player)
}

// --- Rebuys ---

export function countRebuysLeft({ seed: { rebuys }, level, prizes }: Tournament, entrant: Entrant) {
  // A pending offer can still be accepted after the last level for rebuys.
  const isOpen = rebuys && !prizes && (level <= rebuys.until || entrant.offer > 0)
  return isOpen ? rebuys.each - entrant.rebuys : 0
}

export function buyRebuys(tournament: Tournament, entrant: Entrant, times: 1 | 2): boolean {
  const player = getSeatedPlayer(entrant)
  if (!player || countRebuysLeft(tournament, entrant) < times || !canAfford(tournament, entrant, times)) return false
  chargePlayer(tournament, entrant, times)
  entrant.rebuys += times
  tournament.rebuys += times
  addChips(entrant, player, tournament.chips * times)
  // Also ends the offer if the player has bought the rebuy from the menu. An add-on doesn't end the offer.
  endRebuyOffer(entrant)
  if (countRebuysLeft(tournament, entrant) === 0) sendAvailablePurchases(tournament, entrant)
  tournament.hasChanged = true
  return true
}

/** Handles a player without chips. Bots often rebuy. Players get an offer, unless they rebuy automatically. */
export function offerOrBuyRebuy(tournament: Tournament, entrant: Entrant) {
  if (countRebuysLeft(tournament, entrant) < 1 || !canAfford(tournament, entrant)) return
  if (entrant.bot) {
    if (tournament.context.random(3) > 0) buyRebuys(tournament, entrant, 1)
    return
  }
  const { rebuy: rebuyCount } = entrant.auto
  if (rebuyCount && (buyRebuys(tournament, entrant, rebuyCount) || buyRebuys(tournament, entrant, 1))) return
  // Players who have left get no offer, because the others would wait for the answer.
  if (entrant.hasLeft) return
  entrant.offer = REBUY_OFFER_SECONDS
  broadcastRebuyOffer(tournament, entrant)
}

const broadcastRebuyOffer = (tournament: Tournament, entrant: Entrant) =>
  entrant.table!.broadcast(createRebuyOfferMessage(tournament, entrant))

/** Sends all pending rebuy offers at a table to a player who opens it. One of them may be for this player. */
export function sendPendingRebuyOffers(tournament: Tournament, table: CashTable, { userId }: Account) {
  for (const entrant of tournament.playing)
    if (entrant.table === table && entrant.offer > 0) table.sendTo(userId, createRebuyOfferMessage(tournament, entrant))
}

function createRebuyOfferMessage(tournament: Tournament, entrant: Entrant): RebuyAutoButtonResponse {
  const { price, chips } = tournament
  const { account, table, offer } = entrant
  const isDouble = countRebuysLeft(tournament, entrant) >= 2 && canAfford(tournament, entrant, 2)
  return {
    action: 'RebuyAutoButtonResponse',
    roomId: table!.roomId,
    tableIndex: getSeatedPlayer(entrant)!.seat,
    totalTimerValue: REBUY_OFFER_SECONDS,
    timeCounter: offer,
    timerInitiator: 0,
    rebuyBuyInAmount: centsToMoney(price.buyIn),
    rebuyEntryAmount: centsToMoney(price.fee),
    chipsToBeAdded: chips,
    doubleRebuyBuyInAmount: centsToMoney(price.buyIn * 2),
    doubleRebuyEntryAmount: centsToMoney(price.fee * 2),
    doubleRebuyChipsToBeAdded: chips * 2,
    bountyAmount: centsToMoney(price.bounty),
    bountyEntryFee: centsToMoney(price.bountyFee),
    bountyTournament: price.bounty ? 1 : 0,
    availableBalance: account.realBalance,
    userDetails: { [account.userId]: { buttonShow: true, doubleRebuyButtonShow: isDouble } },
  }
}

/** Counts down all pending offers by one second. Returns whether one has expired. */
export function countDownRebuyOffers(tournament: Tournament): boolean {
  let hasExpired = false
  for (const entrant of tournament.playing) {
    if (entrant.offer === 0) continue
    if (entrant.offer > 1) {
      entrant.offer -= 1
      broadcastRebuyOffer(tournament, entrant)
    } else {
      answerRebuyOffer(tournament, entrant, 0)
      hasExpired = true
    }
  }
  return hasExpired
}

/**
 * Handles the answer to a rebuy offer; `times` 0 declines it. A player who can't buy two rebuys gets one. If they can't
 * afford one either, the offer stays open until it expires.
 */
export function answerRebuyOffer(tournament: Tournament, entrant: Entrant, times: 0 | 1 | 2) {
  if (times === 0) return endRebuyOffer(entrant)
  const { userId } = entrant.account
  const isBought = buyRebuys(tournament, entrant, times) || buyRebuys(tournament, entrant, 1)
  const message = isBought
    ? `You now have ${getStack(entrant) / UNITS_PER_CHIP} chips. Good luck!`
    : createRebuyLoadResponse(tournament, entrant).message
  entrant.table!.sendTo(userId, { action: 'RebuyAutoResponse', userId, message })
}

/** Returns the rebuy offer for the menu, where players can rebuy while they have no more than the starting stack. */
export function createRebuyLoadResponse(tournament: Tournament, entrant: Entrant): RebuyLoadResponse {
  const { price, chips } = tournament
  const refusal =
    countRebuysLeft(tournament, entrant) < 1
      ? 'You have no rebuys left.'
      : getStack(entrant) > chips * UNITS_PER_CHIP
        ? 'You have too many chips for a rebuy.'
        : canAfford(tournament, entrant)
          ? ''
          : 'Your balance is too low for a rebuy.'
  return {
    action: 'RebuyLoadResponse',
    roomId: entrant.table!.roomId,
    message: refusal,
    rebuyLoad: !refusal,
    chipsToBeAdded: chips,
    rebuyBuyInAmount: centsToMoney(price.buyIn + price.bounty),
    rebuyEntryAmount: centsToMoney(price.fee + price.bountyFee),
  }
}

// --- The add-on ---

/** Returns whether the add-on is on sale, which is only the case in the first break. Each player can buy one. */
const isAddOnOnSale = ({ seed, phase, prizes, level }: Tournament) =>
  seed.addOn === true && phase === TournamentStatusCode.ON_BREAK && !prizes && level === LEVELS_BETWEEN_BREAKS

export const isAddOnAvailable = (tournament: Tournament, { addOns }: Entrant) =>
  isAddOnOnSale(tournament) && addOns === 0

export function createAddOnLoadResponse(tournament: Tournament, entrant: Entrant): AddonLoadResponse {
  const { price, chips } = tournament
  const refusal = !isAddOnOnSale(tournament)
    ? 'The add-on is only available during the first break.'
    : entrant.addOns > 0
      ? 'You already have your add-on.'
      : canAfford(tournament, entrant)
        ? ''
        : 'Your balance is too low for the add-on.'
  return {
    action: 'AddonLoadResponse',
    addonBuyInAmount: centsToMoney(price.buyIn),
    addonEntryAmount: centsToMoney(price.fee),
    chipsToBeAdded: chips,
    availableBalance: entrant.account.realBalance,
    message: refusal,
    addonLoad: !refusal,
    header: 0,
    bountyAmount: centsToMoney(price.bounty),
    bountyEntryFee: centsToMoney(price.bountyFee),
    bountyTournament: price.bounty ? 1 : 0,
  }
}

export function buyAddOn(tournament: Tournament, entrant: Entrant) {
  const { account, table } = entrant
  const player = getSeatedPlayer(entrant)
  if (!table || !player) return
  const { message: refusal } = createAddOnLoadResponse(tournament, entrant)
  if (!refusal) {
    chargePlayer(tournament, entrant)
    entrant.addOns += 1
    tournament.addOns += 1
    addChips(entrant, player, tournament.chips)
    tournament.hasChanged = true
    sendAvailablePurchases(tournament, entrant)
  }
  table.broadcast({
    action: 'AddonResponse',
    roomId: table.roomId,
    tableIndex: player.seat,
    userId: account.userId,
    addon: !refusal,
    message: refusal || `${tournament.chips} chips have been added.`,
    currentTableAmount: centsToMoney(player.stack),
  })
}

/** Tells a player's client whether to offer the add-on or, if not, whether to offer rebuys. */
function sendAvailablePurchases(tournament: Tournament, entrant: Entrant) {
  const addonButtonShow = isAddOnAvailable(tournament, entrant)
  entrant.table?.sendTo(entrant.account.userId, {
    action: 'AddonAutoButtonShowHideResponse',
    rebuyIn: !addonButtonShow && countRebuysLeft(tournament, entrant) > 0,
    addonButtonShow,
  })
}

/** Tells all remaining players what they can buy now. */
export function sendAvailablePurchasesToAll(tournament: Tournament) {
  for (const entrant of tournament.playing) sendAvailablePurchases(tournament, entrant)
}

/** Buys the add-on for some of the bots, and for players who want it automatically. */
export function buyAutomaticAddOns(tournament: Tournament) {
  if (!isAddOnOnSale(tournament)) return
  for (const entrant of tournament.playing) {
    const buysAddOn = entrant.bot ? tournament.context.random(2) === 0 : entrant.auto.addOn
    if (buysAddOn) buyAddOn(tournament, entrant)
  }
}
