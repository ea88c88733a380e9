import { toNumber, type NumberLike } from '#poker/core/toNumber'
import type { TournamentFields } from '#poker/services/protocol/hand'
import type { TournamentMainInfo } from '../board/tournamentModels'

type BlindAmount = NumberLike | null | undefined

/** Formats blinds like "50/100", or "-/-" if the level doesn't exist. */
const formatBlinds = (small: BlindAmount, big: BlindAmount) =>
  toNumber(small) && toNumber(big) ? `${small}/${big}` : '-/-'

/** Returns the tournament values that each snapshot and each deal message update. */
export function parseTournamentStats(
  message: TournamentFields & { smallBlind: BlindAmount; bigBlind: BlindAmount },
): Omit<TournamentMainInfo, 'type' | 'limit' | 'turnTime' | 'timeBank' | 'tournmentStatus' | 'lateReg'> {
  const { tournamentDetails, level, nextLevel } = message
  return {
    myPosition: toNumber(message.playerRank) || '-',
    currentBlind: formatBlinds(message.smallBlind, message.bigBlind),
    nextBlind: formatBlinds(message.nextSmallBlind, message.nextBigBlind),
    placespaid: toNumber(tournamentDetails?.noOfPlacesPaid),
    prizePool: toNumber(tournamentDetails?.totalPrizeAmount).toFixed(0),
    highestStack: toNumber(tournamentDetails?.largestStake),
    averageStack: toNumber(tournamentDetails?.averageStack),
    lowestStack: toNumber(tournamentDetails?.smallestStake),
    timerEndsin: toNumber(message.timerTournamentRemaingMinutes),
    timerTournament: toNumber(message.timerTournament),
    miniTournamentsInfo: { currentLevel: toNumber(level), nextLevel: toNumber(nextLevel) },
  }
}
