import { num, type Num } from '#poker/core/num'
import type { TournamentFields } from '#poker/services/protocol/hand'
import type { TournamentMainInfo } from '../board/tournamentModels'

type Blind = Num | null | undefined

/** "50/100"; a level that does not exist is "-/-". */
const blindPair = (small: Blind, big: Blind) => (num(small) && num(big) ? `${small}/${big}` : '-/-')

/** What the tournament dashboard shows anew with the table's picture and with every deal. */
export function tournamentStats(
  message: TournamentFields & { smallBlind: Blind; bigBlind: Blind },
): Omit<TournamentMainInfo, 'type' | 'limit' | 'turnTime' | 'timeBank' | 'tournmentStatus' | 'lateReg'> {
  const { tournamentDetails, level, nextLevel } = message
  return {
    myPosition: num(message.playerRank) || '-',
    currentBlind: blindPair(message.smallBlind, message.bigBlind),
    nextBlind: blindPair(message.nextSmallBlind, message.nextBigBlind),
    placespaid: num(tournamentDetails?.noOfPlacesPaid),
    prizePool: num(tournamentDetails?.totalPrizeAmount).toFixed(0),
    highestStack: num(tournamentDetails?.largestStake),
    averageStack: num(tournamentDetails?.averageStack),
    lowestStack: num(tournamentDetails?.smallestStake),
    timerEndsin: num(message.timerTournamentRemaingMinutes),
    timerTournament: num(message.timerTournament),
    miniTournamentsInfo: { currentLevel: num(level), nextLevel: num(nextLevel) },
  }
}
