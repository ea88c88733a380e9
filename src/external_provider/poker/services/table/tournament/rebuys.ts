import { formatKLCValue } from '#poker/core/amounts'
import { entriesOf } from '#poker/core/maps'
import { type Num, num } from '#poker/core/num'
import { text } from '#shared/text'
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
import { ownUserId } from '../self'

/** Buying chips in a tournament: after losing all of them, or in the add-on break. */

/** "500 + 50(10K)" */
const priceText = (buyIn: Num, fee: Num, chips: Num) =>
  `${formatKLCValue(num(buyIn))} + ${formatKLCValue(num(fee))}(${formatKLCValue(num(chips))})`

type Offers = RebuyAutoButtonResponse['userDetails']

const offerTo = (offers: Offers | null | undefined, userId: number) =>
  offers && Object.hasOwn(offers, userId) ? offers[userId] : undefined

/** Whoever is asked has a countdown of his own and plays no cards meanwhile. */
export function generateRebuyInResponseData(board: BoardModel, message: RebuyAutoButtonResponse): RebuyTimer {
  const { userDetails } = message
  const totalTimerValue = num(message.totalTimerValue)
  const timeCounter = num(message.timeCounter)
  const own = offerTo(userDetails, ownUserId())
  const rebuyTimer: RebuyTimer = {
    roomId: message.roomId,
    totalTimerValue,
    timeCounter,
    rebuyBuyInAmount: priceText(message.rebuyBuyInAmount, message.rebuyEntryAmount, message.chipsToBeAdded),
    doubleRebuyAmount: priceText(
      message.doubleRebuyBuyInAmount,
      message.doubleRebuyEntryAmount,
      message.doubleRebuyChipsToBeAdded,
    ),
    rebuyButton: own?.buttonShow ?? false,
    doubleRebuyButton: own?.doubleRebuyButtonShow ?? false,
    bountyAmount: `${formatKLCValue(num(message.bountyAmount))} + ${formatKLCValue(num(message.bountyEntryFee))}`,
    bountyTournament: message.bountyTournament === 1,
    showPopup: own?.buttonShow ?? false,
    balance: num(message.availableBalance),
  }
  if (own) board.rebuyTimer = rebuyTimer
  // The last one may name nobody any more.
  else if (timeCounter <= 0 && isSettled(userDetails)) generateRebuyOutResponseData(board, message)

  for (const player of board.players) {
    if (!offerTo(userDetails, player.userId)?.buttonShow) continue
    player.timerModel = {
      ...player.timerModel,
      rebuyTimer: true,
      totalTimerValue,
      timeCounter,
      tableIndex: num(message.tableIndex),
      ...(message.timerInitiator ? {} : { timerInitiator: timeCounter }),
    }
    if (player.seatModel.isSitOut) player.seatModel = { ...player.seatModel, isSitOut: false }
    player.playerCardModel = generatePlayerCards()
  }
  return rebuyTimer
}

/** One player's answer leaves the others' questions open; an end that names nobody means all. */
const isSettled = (offers: Offers | null | undefined, userId = ownUserId()) =>
  !entriesOf(offers).length || !!offerTo(offers, userId)

export function generateRebuyOutResponseData(
  board: BoardModel,
  { userDetails }: Pick<ResetRebuyAutoButtonResponse, 'userDetails'>,
) {
  if (isSettled(userDetails)) board.rebuyTimer = []
  for (const player of board.players) {
    if (!player.timerModel.rebuyTimer || !isSettled(userDetails, player.userId)) continue
    player.timerModel = {
      ...player.timerModel,
      rebuyTimer: false,
      totalTimerValue: 0,
      timeCounter: 0,
      timerInitiator: 0,
    }
  }
}

/** The answer to a rebuy asked for from the menu; amounts as the server wrote them. */
export const generateManualRebuyResponseData = (message: RebuyLoadResponse) => ({
  roomId: message.roomId,
  message: text(message.message),
  showPopup: message.rebuyLoad,
  chips: num(message.chipsToBeAdded),
  rebuyBuyInAmount: `${num(message.rebuyBuyInAmount)} + ${num(message.rebuyEntryAmount)}(${num(message.chipsToBeAdded)})`,
})
export type ManualRebuyModel = ReturnType<typeof generateManualRebuyResponseData>

export function generateAddOnBtnResponseData(board: BoardModel, message: AddonAutoButtonShowHideResponse) {
  const { rebuyIn, addonButtonShow } = message
  if (board.sitoutStatus) board.sitoutJoinButton = !addonButtonShow
  board.addOnButton = addonButtonShow
  board.rebuyAddonTourney = { rebuy: rebuyIn, addon: addonButtonShow }
  return board.rebuyAddonTourney
}

export const generateAddonLoadDetails = (message: AddonLoadResponse) => ({
  addonBuyInAmount: num(message.addonBuyInAmount),
  addonEntryAmount: num(message.addonEntryAmount),
  chipsToBeAdded: num(message.chipsToBeAdded),
  availableBalance: num(message.availableBalance),
  message: text(message.message),
  addonLoad: message.addonLoad,
  header: message.header,
  bountyAmount: `${num(message.bountyAmount)} + ${num(message.bountyEntryFee)}`,
  bountyTournament: message.bountyTournament === 1,
})
export type AddonLoadModel = ReturnType<typeof generateAddonLoadDetails>

/** The bought chips lie on the stack at once. */
export function generateAddOnResponseData(board: BoardModel, message: AddonResponse) {
  const { roomId, tableIndex, addon, currentTableAmount, userId } = message
  const player = board.players.find((seat) => seat.userId === num(userId) && seat.tableIndex === num(tableIndex, -1))
  if (player) player.tempBetBalance = num(currentTableAmount)
  return { roomId, tableIndex, addon, message: text(message.message), currentTableAmount, userId }
}
