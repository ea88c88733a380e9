import { toNumber } from '#poker/core/toNumber'
import type { UserSeatActionResponse } from '#poker/services/protocol/seats'
import type { BoardModel } from '../boardModel'

/** Stores the data for the buy-in popup from the response to the player's seat reservation. */
export function generateBuyInInfoResponse({ buyInInfo }: BoardModel, message: UserSeatActionResponse) {
  buyInInfo.tableIndex = toNumber(message.tableIndex, -1)
  buyInInfo.balance = toNumber(message.balance)
  buyInInfo.minBuyIn = toNumber(message.minBuyIn)
  buyInInfo.maxBuyIn = toNumber(message.maxBuyIn)
  buyInInfo.antiBankingTime = toNumber(message.antiBankingTime)
  buyInInfo.antiBanking = !!message.antiBanking
  buyInInfo.showAntiBanking = !!message.antiBanking
  buyInInfo.timer = buyInInfo.totalTimer = toNumber(message.reservedTimer)
}
