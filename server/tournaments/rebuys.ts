import type { AddonLoadResponse, RebuyAutoButtonResponse, RebuyLoadResponse } from '#poker/services/protocol/tournament'
import { TourStatus } from '#poker/services/protocol/tournamentCodes'
import { inMoney, type Account } from '../accounts'
import type { CashTable } from '../tables/CashTable'
import { handOf } from '../tables/Play'
import { buyChips, type Player } from '../tables/Player'
import { showStack } from '../tables/buyIn'
import { CHIP, LEVELS_TO_BREAK } from './levels'
import { endOffer } from './notices'
import { playerOf, priceOf, stackOf, type Entrant, type Tournament } from './Tournament'

/** Seconds to answer whether one buys in again. */
const OFFER = 20

const canPay = (tournament: Tournament, { account }: Entrant, times = 1) =>
  account.balance('realBalance') >= priceOf(tournament) * times

/** Takes the price of so many entries, rebuys or add-ons off a player's balance. */
export function charge(tournament: Tournament, { account }: Pick<Entrant, 'account'>, times = 1) {
  const { price, around } = tournament
  account.move('realBalance', -priceOf(tournament) * times)
  around.house.move('realBalance', (price.fee + price.bountyFee) * times)
  tournament.collected += price.buyIn * times
  tournament.bounties += price.bounty * times
}

/** New chips lie on the stack at once, or beside it while he still plays a hand. */
function addChips(tournament: Tournament, entrant: Entrant, player: Player, chips: number) {
  const { table } = entrant
  if (handOf(table!.play, player)) {
    player.topUp += chips * CHIP
    return
  }
  buyChips(player, chips * CHIP)
  showStack(table!, player)
}

// --- Rebuys ---

export function rebuysLeft({ seed: { rebuys }, level, prizes }: Tournament, entrant: Entrant) {
  // Whoever is being asked may still say yes when the level is over.
  const isOpen = rebuys && !prizes && (level <= rebuys.until || entrant.offer > 0)
  return isOpen ? rebuys.each - entrant.rebuys : 0
}

export function rebuy(tournament: Tournament, entrant: Entrant, times: 1 | 2): boolean {
  const player = playerOf(entrant)
  if (!player || rebuysLeft(tournament, entrant) < times || !canPay(tournament, entrant, times)) return false
  charge(tournament, entrant, times)
  entrant.rebuys += times
  tournament.rebuys += times
  addChips(tournament, entrant, player, tournament.chips * times)
  // Also when he has bought from the menu. An add-on leaves the question open.
  endOffer(entrant)
  if (rebuysLeft(tournament, entrant) === 0) tellSales(tournament, entrant)
  tournament.isNews = true
  return true
}

/** Without chips: the house's players often buy again, the others are asked. */
export function offerRebuy(tournament: Tournament, entrant: Entrant) {
  if (rebuysLeft(tournament, entrant) < 1 || !canPay(tournament, entrant)) return
  if (entrant.bot) {
    if (tournament.around.chance(3) > 0) rebuy(tournament, entrant, 1)
    return
  }
  const { rebuy: wanted } = entrant.auto
  if (wanted && (rebuy(tournament, entrant, wanted) || rebuy(tournament, entrant, 1))) return
  // Nobody waits for the answer of somebody who has left.
  if (entrant.hasLeft) return
  entrant.offer = OFFER
  tellOffer(tournament, entrant)
}

const tellOffer = (tournament: Tournament, entrant: Entrant) => entrant.table!.push(offerTo(tournament, entrant))

/** Whoever opens a table sees at once who is being asked there; it may be he. */
export function showOffers(tournament: Tournament, table: CashTable, { userId }: Account) {
  for (const entrant of tournament.playing)
    if (entrant.table === table && entrant.offer > 0) table.tell(userId, offerTo(tournament, entrant))
}

function offerTo(tournament: Tournament, entrant: Entrant): RebuyAutoButtonResponse {
  const { price, chips } = tournament
  const { account, table, offer } = entrant
  const isDouble = rebuysLeft(tournament, entrant) >= 2 && canPay(tournament, entrant, 2)
  return {
    action: 'RebuyAutoButtonResponse',
    roomId: table!.roomId,
    tableIndex: playerOf(entrant)!.seat,
    totalTimerValue: OFFER,
    timeCounter: offer,
    timerInitiator: 0,
    rebuyBuyInAmount: inMoney(price.buyIn),
    rebuyEntryAmount: inMoney(price.fee),
    chipsToBeAdded: chips,
    doubleRebuyBuyInAmount: inMoney(price.buyIn * 2),
    doubleRebuyEntryAmount: inMoney(price.fee * 2),
    doubleRebuyChipsToBeAdded: chips * 2,
    bountyAmount: inMoney(price.bounty),
    bountyEntryFee: inMoney(price.bountyFee),
    bountyTournament: price.bounty ? 1 : 0,
    availableBalance: account.realBalance,
    userDetails: { [account.userId]: { buttonShow: true, doubleRebuyButtonShow: isDouble } },
  }
}

/** One second less to answer. Gives true when somebody has let his time run out. */
export function countOffers(tournament: Tournament): boolean {
  let isSomebodyOut = false
  for (const entrant of tournament.playing) {
    if (entrant.offer === 0) continue
    if (entrant.offer > 1) {
      entrant.offer -= 1
      tellOffer(tournament, entrant)
    } else {
      answerOffer(tournament, entrant, 0)
      isSomebodyOut = true
    }
  }
  return isSomebodyOut
}

/**
 * He buys once or twice, or he has nothing more to say. Who can no longer have two gets one; who has no money for it by now
 * still has the rest of his time.
 */
export function answerOffer(tournament: Tournament, entrant: Entrant, times: 0 | 1 | 2) {
  if (times === 0) return endOffer(entrant)
  const { userId } = entrant.account
  const isBought = rebuy(tournament, entrant, times) || rebuy(tournament, entrant, 1)
  const message = isBought
    ? `You have ${stackOf(entrant) / CHIP} new chips. Good luck!`
    : rebuyLoad(tournament, entrant).message
  entrant.table!.tell(userId, { action: 'RebuyAutoResponse', userId, message })
}

/** From the menu a player buys while he has no more than he began with. */
export function rebuyLoad(tournament: Tournament, entrant: Entrant): RebuyLoadResponse {
  const { price, chips } = tournament
  const refusal =
    rebuysLeft(tournament, entrant) < 1
      ? 'There are no more rebuys.'
      : stackOf(entrant) > chips * CHIP
        ? 'You have too many chips for a rebuy.'
        : canPay(tournament, entrant)
          ? ''
          : 'Your balance is too low for a rebuy.'
  return {
    action: 'RebuyLoadResponse',
    roomId: entrant.table!.roomId,
    message: refusal,
    rebuyLoad: !refusal,
    chipsToBeAdded: chips,
    rebuyBuyInAmount: inMoney(price.buyIn + price.bounty),
    rebuyEntryAmount: inMoney(price.fee + price.bountyFee),
  }
}

// --- The add-on ---

/** It is sold in the first break, once to each player. */
const isAddOnOpen = ({ seed, phase, prizes, level }: Tournament) =>
  seed.addOn === true && phase === TourStatus.ON_BREAK && !prizes && level === LEVELS_TO_BREAK

export const isAddOnOffered = (tournament: Tournament, { addOns }: Entrant) => isAddOnOpen(tournament) && addOns === 0

export function addOnLoad(tournament: Tournament, entrant: Entrant): AddonLoadResponse {
  const { price, chips } = tournament
  const refusal = !isAddOnOpen(tournament)
    ? 'The add-on is sold in the first break.'
    : entrant.addOns > 0
      ? 'You have your add-on already.'
      : canPay(tournament, entrant)
        ? ''
        : 'Your balance is too low for the add-on.'
  return {
    action: 'AddonLoadResponse',
    addonBuyInAmount: inMoney(price.buyIn),
    addonEntryAmount: inMoney(price.fee),
    chipsToBeAdded: chips,
    availableBalance: entrant.account.realBalance,
    message: refusal,
    addonLoad: !refusal,
    header: 0,
    bountyAmount: inMoney(price.bounty),
    bountyEntryFee: inMoney(price.bountyFee),
    bountyTournament: price.bounty ? 1 : 0,
  }
}

export function buyAddOn(tournament: Tournament, entrant: Entrant) {
  const { account, table } = entrant
  const player = playerOf(entrant)
  if (!table || !player) return
  const { message: refusal } = addOnLoad(tournament, entrant)
  if (!refusal) {
    charge(tournament, entrant)
    entrant.addOns += 1
    tournament.addOns += 1
    addChips(tournament, entrant, player, tournament.chips)
    tournament.isNews = true
    tellSales(tournament, entrant)
  }
  table.push({
    action: 'AddonResponse',
    roomId: table.roomId,
    tableIndex: player.seat,
    userId: account.userId,
    addon: !refusal,
    message: refusal || `${tournament.chips} chips have been added.`,
    currentTableAmount: inMoney(player.stack),
  })
}

/** What the player can buy now: the add-on, or rebuys. */
function tellSales(tournament: Tournament, entrant: Entrant) {
  const addonButtonShow = isAddOnOffered(tournament, entrant)
  entrant.table?.tell(entrant.account.userId, {
    action: 'AddonAutoButtonShowHideResponse',
    rebuyIn: !addonButtonShow && rebuysLeft(tournament, entrant) > 0,
    addonButtonShow,
  })
}

/** A sale begins or ends; some buy the add-on without being asked. */
export function changeSales(tournament: Tournament) {
  for (const entrant of tournament.playing) tellSales(tournament, entrant)
  if (!isAddOnOpen(tournament)) return
  for (const entrant of tournament.playing) {
    const wantsIt = entrant.bot ? tournament.around.chance(2) === 0 : entrant.auto.addOn
    if (wantsIt) buyAddOn(tournament, entrant)
  }
}
