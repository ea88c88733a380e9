import { formatMoney } from '#poker/core/amounts'
import { toNumber } from '#poker/core/toNumber'
import { StaticKey } from '#poker/core/StaticKey'
import { toText } from '#shared/text'
import type {
  TournamentDetails,
  TournamentDetailsResponse,
  TournamentInfoResponse,
  TournamentPlayer,
} from '#poker/services/protocol/tournament'
import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { normalizeTournamentDetails } from './normalizeTournamentDetails'
import { parseAllDigits, truncateName, abbreviatePrize } from './textFormats'

const UNLIMITED_REBUYS = 9999

/** `infoResponse` is the last message about blind levels and rebuys. */
type DetailsWithInfo = TournamentDetailsResponse & {
  infoResponse: Pick<TournamentInfoResponse, 'rebuyCount' | 'rebuyEndLevel'>
}

/** Returns the ranking, prizes, tables and rules for the drawer of a tournament table. */
export function updateMiniDetailsInfo(response: DetailsWithInfo) {
  const tournament = normalizeTournamentDetails(response)
  const { details, tournamentPlayerList = [], tournamentTablesList = [], dealMakingEnabled } = tournament
  const ownName = StaticKey.PROFILE_INFO_DATA?.username
  const ownEntry = tournamentPlayerList.find(({ userName }) => userName === ownName)
  const lateRegEndTime = toNumber(details.lateRegEndTime)
  const isLateRegOpen = details.lateRegAvailable === true && lateRegEndTime > 0
  const prizes = getPrizes(tournament)
  return {
    players: createRankingWithOwnRowFirst(tournamentPlayerList, ownName),
    prizes,
    tables: tournamentTablesList.map((table) => ({
      largestStake: table.largestStake ?? '-',
      smallestStake: table.smallestStake ?? '-',
      status: table.status,
      tableId: table.tableId,
      tournamentId: table.tournamentId,
      tableName: parseAllDigits(toText(table.tableName)),
      currentPlayerCount: table.currentPlayersCount,
    })),
    stakes: { Largest: details.largestStake, Average: details.averageStake, smallest: details.smallestStake },
    currentLevel: details.currentLevel,
    nextLevel: details.nextLevel,
    blindsUpIn: `${toNumber(details.nextLevelIn)}min`,
    rank: `${ownEntry?.rank || '-'}/${toNumber(details.tournmentRegPlayerCount)}`,
    prize: tournament.parentTournamentDetails
      ? 'Ticket'
      : formatMoney(abbreviatePrize(toNumber(details.tournmentPrize))),
    entries: toNumber(details.tournmentRegPlayerCount),
    tournmentMaxEntries: details.tournmentMaxEntries,
    tournamentDesc: details.tournmentDesc,
    tournmentStatus: details.tournmentStatus,
    timerTournament: details.timerTournament,
    addonAvailable: details.addonAvailable,
    tournmentAddOnCount: details.tournmentAddOnCount,
    rebuyAvailable: details.rebuyAvailable,
    tournmentRebuyInCount: details.tournmentRebuyInCount,
    placesPaid: prizes.length,
    lateReg: isLateRegOpen ? `Late Registration ends in ${lateRegEndTime} mins` : 'Late registraion not available',
    showButton: isLateRegOpen,
    reentries: '-',
    rebuyAvailableText: formatRebuyRules(details, tournament.infoResponse),
    tournamentName: details.tournmentName,
    remainingPlayers: details.activeTournamentPlayersCount,
    reEntryAvailable: details.reEntryTournament,
    dealMakingEnabled,
    multiDayTour: details.multiDay,
  }
}
export type MiniDetailsModel = ReturnType<typeof updateMiniDetailsInfo>

/**
 * The player's own row is found by name. Rows contain shortened names, so the row of a player with a very long name
 * isn't found and doesn't move to the top.
 */
function createRankingWithOwnRowFirst(players: TournamentPlayer[], ownName: string | undefined) {
  const rows = players.map(({ rank, userName, walletAmount, bountyCount = 0, earnedBountyAmount = 0 }) => ({
    rank: rank || '-',
    userName: truncateName(toText(userName)),
    amount: walletAmount ?? '-',
    bountyCount: bountyCount > 0 ? `${bountyCount}(${earnedBountyAmount})` : '-',
  }))
  const ownIndex = rows.findIndex(({ userName }) => userName === ownName)
  return ownIndex < 0 ? rows : [...rows.splice(ownIndex, 1), ...rows]
}

/** Returns the prizes. A timer tournament pays by the final stacks, so its winners are only added at the end. */
function getPrizes({ details, tournamentPriceList, tournamentWinnerList }: TournamentDetailsResponse) {
  const prizeList = (tournamentPriceList ?? []).map(({ lable, value }) => ({ rank: lable, value }))
  if (details.timerTournament !== 1 || details.tournmentStatus !== TournamentStatusCode.FINISHED) return prizeList
  return [...prizeList, ...(tournamentWinnerList ?? []).map(({ rank, prize }) => ({ rank, value: prize }))]
}

function formatRebuyRules(details: TournamentDetails, { rebuyCount, rebuyEndLevel }: DetailsWithInfo['infoResponse']) {
  const noun = details.reEntryTournament === 1 ? 'Reentries' : 'Rebuys'
  if (!details.rebuyAvailable) return `${noun} not allowed`
  if (rebuyEndLevel === undefined || rebuyEndLevel === null) return `${noun} available`
  const maxRebuys = toNumber(details.rebuyCount)
  if (!maxRebuys) return `${noun} available until ${rebuyEndLevel}`
  if (maxRebuys === UNLIMITED_REBUYS) return `Unlimited ${noun} until Level ${rebuyEndLevel}`
  return `${toNumber(rebuyCount) || maxRebuys} ${noun}  until Level ${rebuyEndLevel}`
}
