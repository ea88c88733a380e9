import { formatKLCValue } from '#poker/core/amounts'
import { toNumber } from '#poker/core/toNumber'
import { toText } from '#shared/text'
import type { InitResponse } from '#poker/services/protocol/initResponse'
import type { GameInfo } from './board/tableInfo'

/** Returns the table data for the info popup. */
export const generateGameInfoResponse = (message: InitResponse): GameInfo => ({
  tableName: toText(message.tournamentName),
  gameType: toText(message.miniGameName),
  turnTime: toNumber(message.playerHandTime),
  extraTime: toNumber(message.extraTime),
  antiBanking: toNumber(message.antiBankingTime),
  tableStake: `${formatKLCValue(toNumber(message.minBuyIn))}/${formatKLCValue(toNumber(message.maxBuyIn))}`,
})
