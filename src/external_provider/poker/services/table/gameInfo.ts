import { formatKLCValue } from '#poker/core/amounts'
import { num } from '#poker/core/num'
import { text } from '#shared/text'
import type { InitResponse } from '#poker/services/protocol/initResponse'
import type { GameInfo } from './board/tableInfo'

/** What the info popup tells of the table. */
export const generateGameInfoResponse = (message: InitResponse): GameInfo => ({
  tableName: text(message.tournamentName),
  gameType: text(message.miniGameName),
  turnTime: num(message.playerHandTime),
  extraTime: num(message.extraTime),
  antiBanking: num(message.antiBankingTime),
  tableStake: `${formatKLCValue(num(message.minBuyIn))}/${formatKLCValue(num(message.maxBuyIn))}`,
})
