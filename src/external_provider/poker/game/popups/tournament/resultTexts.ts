import { num } from '#poker/core/num'
import { TICKET_COIN } from '#poker/services/protocol/tournamentCodes'
import type { TournamentMessageModel } from '#poker/services/table/board/tournamentModels'

export type Result = Pick<
  TournamentMessageModel,
  'rank' | 'prizeAmount' | 'prizeType' | 'prizeWon' | 'parentTourneyName'
>

const SUFFIXES: Record<number, string> = { 1: 'st', 2: 'nd', 3: 'rd' }

/** 1st, 22nd and 103rd, but 11th to 13th. */
export const ordinalSuffix = (rank: number) => (Math.floor(rank / 10) % 10 !== 1 && SUFFIXES[rank % 10]) || 'th'

export const isWinner = ({ prizeAmount, prizeType, prizeWon }: Result) =>
  num(prizeAmount) > 0 || (prizeType === TICKET_COIN && !!prizeWon)

export function resultText({ rank, prizeAmount, prizeType, prizeWon, parentTourneyName }: Result) {
  if (prizeType === TICKET_COIN && prizeWon) return `Congrats! You won a ticket to the ${parentTourneyName}`
  if (prizeType === TICKET_COIN) return 'Congrats! You have finished the tournament'
  return num(prizeAmount) > 0 ? 'Congrats! you have won the amount of ' : `Your Rank : ${rank}`
}
