import { formatKLCValue } from '#poker/core/amounts'
import type { InitResponse } from '#poker/services/protocol/initResponse'
import type { GameInfo } from './boardModel'

/** What the info popup tells of the table. */
export const generateGameInfoResponse = (message: InitResponse): GameInfo => ({
  tableName: message.tournamentName,
  gameType: message.miniGameName,
  turnTime: message.playerHandTime,
  extraTime: message.extraTime,
  antiBanking: message.antiBankingTime,
  tableStake: `${formatKLCValue(message.minBuyIn)}/${formatKLCValue(message.maxBuyIn)}`,
})
