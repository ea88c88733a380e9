import { formatKLCValue } from '#poker/core/amounts'
import { getNonNullEntries } from '#poker/core/maps'
import { type NumberLike, toNumber } from '#poker/core/toNumber'
import { toText } from '#shared/text'
import type {
  AddonAutoButtonShowHideResponse,
  AddonLoadResponse,
  AddonResponse,
  RebuyAutoButtonResponse,
  RebuyLoadResponse,
  ResetRebuyAutoButtonResponse,
} from '#poker/services/protocol/tournament'
import type { RebuyTimer } from '../board/tournamentModels'
import type { BoardModel } from '../boardModel'
import { generatePlayerCards } from '../players'
import { getOwnUserId } from '../ownUser'

/**
 * Rebuys and add-ons in tournaments. Players are offered a rebuy when they have lost all their chips. They can also
 * request one from the menu.
 */

/** Formats a price like "500 + 50(10K)": buy-in, fee and the chips that the player gets. */
const formatRebuyPrice = (buyIn: NumberLike, fee: NumberLike, chips: NumberLike) =>
  `${formatKLCValue(toNumber(buyIn))} + ${formatKLCValue(toNumber(fee))}(${formatKLCValue(toNumber(chips))})`

type RebuyOffers = RebuyAutoButtonResponse['userDetails']

const findRebuyOffer = (offers: RebuyOffers | null | undefined, userId: number) =>
  offers && Object.hasOwn(offers, userId) ? offers[userId] : undefined

/** Stores a rebuy offer. Each player who gets the offer has a countdown at their seat, and no cards until it ends. */
export function generateRebuyInResponseData(board: BoardModel, message: RebuyAutoButtonResponse): RebuyTimer {
  const { userDetails } = message
  const totalTimerValue = toNumber(message.totalTimerValue)
  const timeCounter = toNumber(message.timeCounter)
  const ownOffer = findRebuyOffer(userDetails, getOwnUserId())
  const rebuyTimer: RebuyTimer = {
    roomId: message.roomId,
    totalTimerValue,
    timeCounter,
    rebuyBuyInAmount: formatRebuyPrice(message.rebuyBuyInAmount, message.rebuyEntryAmount, message.chipsToBeAdded),
    doubleRebuyAmount: formatRebuyPrice(
      message.doubleRebuyBuyInAmount,
      message.doubleRebuyEntryAmount,
      message.doubleRebuyChipsToBeAdded,
    ),
    rebuyButton: ownOffer?.buttonShow ?? false,
    doubleRebuyButton: ownOffer?.doubleRebuyButtonShow ?? false,
    bountyAmount: `${formatKLCValue(toNumber(message.bountyAmount))} + ${formatKLCValue(toNumber(message.bountyEntryFee))}`,
    bountyTournament: message.bountyTournament === 1,
    showPopup: ownOffer?.buttonShow ?? false,
    balance: toNumber(message.availableBalance),
  }
  if (ownOffer) board.rebuyTimer = rebuyTimer
  // The last message of a countdown may list no players, which means that the offer has ended for everyone.
  else if (timeCounter <= 0 && isRebuyOfferOver(userDetails)) generateRebuyOutResponseData(board, message)

  for (const player of board.players) {
    if (!findRebuyOffer(userDetails, player.userId)?.buttonShow) continue
    player.timerModel = {
      ...player.timerModel,
      rebuyTimer: true,
      totalTimerValue,
      timeCounter,
      timeCounterStarted: undefined,
      tableIndex: toNumber(message.tableIndex),
      ...(message.timerInitiator ? {} : { timerInitiator: timeCounter }),
    }
    if (player.seatModel.isSitOut) player.seatModel = { ...player.seatModel, isSitOut: false }
    player.playerCardModel = generatePlayerCards()
  }
  return rebuyTimer
}

/** Whether a message ends this player's rebuy offer. A message without players ends all offers. */
const isRebuyOfferOver = (offers: RebuyOffers | null | undefined, userId = getOwnUserId()) =>
  !getNonNullEntries(offers).length || !!findRebuyOffer(offers, userId)

/** Ends the rebuy offers of the listed players, or all offers if the message lists none. */
export function generateRebuyOutResponseData(
  board: BoardModel,
  { userDetails }: Pick<ResetRebuyAutoButtonResponse, 'userDetails'>,
) {
  if (isRebuyOfferOver(userDetails)) board.rebuyTimer = []
  for (const player of board.players) {
    if (!player.timerModel.rebuyTimer || !isRebuyOfferOver(userDetails, player.userId)) continue
    player.timerModel = {
      ...player.timerModel,
      rebuyTimer: false,
      totalTimerValue: 0,
      timeCounter: 0,
      timerInitiator: 0,
    }
  }
}

/**
 * Parses the price of a rebuy that the player has chosen in the menu. Unlike in a rebuy offer, the amounts aren't
 * abbreviated.
 */
export const generateManualRebuyResponseData = (message: RebuyLoadResponse) => ({
  roomId: message.roomId,
  message: toText(message.message),
  showPopup: message.rebuyLoad,
  chips: toNumber(message.chipsToBeAdded),
  rebuyBuyInAmount: `${toNumber(message.rebuyBuyInAmount)} + ${toNumber(message.rebuyEntryAmount)}(${toNumber(message.chipsToBeAdded)})`,
})
export type ManualRebuyModel = ReturnType<typeof generateManualRebuyResponseData>

/** Stores whether the player can buy rebuys and add-ons from the menu. */
export function generateAddOnBtnResponseData(board: BoardModel, message: AddonAutoButtonShowHideResponse) {
  const { rebuyIn, addonButtonShow } = message
  if (board.sitoutStatus) board.sitoutJoinButton = !addonButtonShow
  board.addOnButton = addonButtonShow
  board.rebuyAddonTourney = { rebuy: rebuyIn, addon: addonButtonShow }
  return board.rebuyAddonTourney
}

/** Returns the data for the add-on popup. */
export const generateAddonLoadDetails = (message: AddonLoadResponse) => ({
  addonBuyInAmount: toNumber(message.addonBuyInAmount),
  addonEntryAmount: toNumber(message.addonEntryAmount),
  chipsToBeAdded: toNumber(message.chipsToBeAdded),
  availableBalance: toNumber(message.availableBalance),
  message: toText(message.message),
  addonLoad: message.addonLoad,
  header: message.header,
  bountyAmount: `${toNumber(message.bountyAmount)} + ${toNumber(message.bountyEntryFee)}`,
  bountyTournament: message.bountyTournament === 1,
})
export type AddonLoadModel = ReturnType<typeof generateAddonLoadDetails>

/** Updates the stack of a player who has bought an add-on. */
export function generateAddOnResponseData(board: BoardModel, message: AddonResponse) {
  const { roomId, tableIndex, addon, currentTableAmount, userId } = message
  const player = board.players.find(
    (seat) => seat.userId === toNumber(userId) && seat.tableIndex === toNumber(tableIndex, -1),
  )
  if (player) player.tempBetBalance = toNumber(currentTableAmount)
  return { roomId, tableIndex, addon, message: toText(message.message), currentTableAmount, userId }
}
