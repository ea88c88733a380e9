import type { Num } from '#poker/core/num'
import type { TournamentFields } from '#poker/services/protocol/hand'
import type { TournamentMainInfo } from './boardModel'

type Blind = Num | null | undefined

/** "50/100"; a level that does not exist is "-/-". */
export const blindPair = (small: Blind, big: Blind) => (Number(small) && Number(big) ? `${small}/${big}` : '-/-')

/** What the tournament dashboard shows anew with the table's picture and with every deal. */
export function tournamentStats(
  message: TournamentFields & { smallBlind: Blind; bigBlind: Blind },
): Omit<TournamentMainInfo, 'type' | 'limit' | 'turnTime' | 'timeBank' | 'tournmentStatus' | 'lateReg'> {
  const { tournamentDetails, level, nextLevel } = message
  const prize = tournamentDetails?.totalPrizeAmount
  return {
    myPosition: message.playerRank || '-',
    currentBlind: blindPair(message.smallBlind, message.bigBlind),
    nextBlind: blindPair(message.nextSmallBlind, message.nextBigBlind),
    placespaid: tournamentDetails?.noOfPlacesPaid || 0,
    prizePool: prize ? prize.toFixed(0) : 0,
    highestStack: tournamentDetails?.largestStake || 0,
    averageStack: tournamentDetails?.averageStack || 0,
    lowestStack: tournamentDetails?.smallestStake || 0,
    timerEndsin: message.timerTournamentRemaingMinutes || 0,
    timerTournament: message.timerTournament || 0,
    miniTournamentsInfo: { currentLevel: level || 0, nextLevel: nextLevel || 0 },
  }
}
