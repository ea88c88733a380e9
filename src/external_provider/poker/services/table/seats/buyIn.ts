import { num } from '#poker/core/num'
import type { UserSeatActionResponse } from '#poker/services/protocol/seats'
import type { BoardModel } from '../boardModel'

/** What the buy-in popup needs once the own seat is reserved. */
export function generateBuyInInfoResponse({ buyInInfo }: BoardModel, message: UserSeatActionResponse) {
  buyInInfo.tableIndex = num(message.tableIndex, -1)
  buyInInfo.balance = num(message.balance)
  buyInInfo.minBuyIn = num(message.minBuyIn)
  buyInInfo.maxBuyIn = num(message.maxBuyIn)
  buyInInfo.antiBankingTime = num(message.antiBankingTime)
  buyInInfo.antiBanking = !!message.antiBanking
  buyInInfo.showAntiBanking = !!message.antiBanking
  buyInInfo.timer = num(message.reservedTimer)
}
