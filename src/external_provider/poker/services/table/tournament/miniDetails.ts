import { money } from '#poker/core/amounts'
import { num } from '#poker/core/num'
import { StaticKey } from '#poker/core/StaticKey'
import { text } from '#shared/text'
import type {
  TournamentDetails,
  TournamentDetailsResponse,
  TournamentInfoResponse,
  TournamentPlayer,
} from '#poker/services/protocol/tournament'
import { TourStatus } from '#poker/services/protocol/tournamentCodes'
import { readDetails } from './readDetails'
import { numberIn, shortName, shortPrize } from './texts'

const WITHOUT_LIMIT = 9999

/** `infoResponse` is what the table was told last about levels and rebuys. */
type DetailsWithInfo = TournamentDetailsResponse & {
  infoResponse: Pick<TournamentInfoResponse, 'rebuyCount' | 'rebuyEndLevel'>
}

/** Ranking, prizes, tables and rules for the drawer beside a tournament table. */
export function updateMiniDetailsInfo(sent: DetailsWithInfo) {
  const answer = readDetails(sent)
  const { details, tournamentPlayerList = [], tournamentTablesList = [], dealMakingEnabled } = answer
  const ownName = StaticKey.PROFILE_INFO_DATA?.username
  const own = tournamentPlayerList.find(({ userName }) => userName === ownName)
  const lateRegEndTime = num(details.lateRegEndTime)
  const isLateRegOpen = details.lateRegAvailable === true && lateRegEndTime > 0
  const prizes = prizesOf(answer)
  return {
    players: ranking(tournamentPlayerList, ownName),
    prizes,
    tables: tournamentTablesList.map((table) => ({
      largestStake: table.largestStake ?? '-',
      smallestStake: table.smallestStake ?? '-',
      status: table.status,
      tableId: table.tableId,
      tournamentId: table.tournamentId,
      tableName: numberIn(text(table.tableName)),
      currentPlayerCount: table.currentPlayersCount,
    })),
    stakes: { Largest: details.largestStake, Average: details.averageStake, smallest: details.smallestStake },
    currentLevel: details.currentLevel,
    nextLevel: details.nextLevel,
    blindsUpIn: `${num(details.nextLevelIn)}min`,
    rank: `${own?.rank || '-'}/${num(details.tournmentRegPlayerCount)}`,
    prize: answer.parentTournamentDetails ? 'Ticket' : money(shortPrize(num(details.tournmentPrize))),
    entries: num(details.tournmentRegPlayerCount),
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
    rebuyAvailableText: rebuyText(details, answer.infoResponse),
    tournamentName: details.tournmentName,
    remainingPlayers: details.activeTournamentPlayersCount,
    reEntryAvailable: details.reEntryTournament,
    dealMakingEnabled,
    multiDayTour: details.multiDay,
  }
}
export type MiniDetailsModel = ReturnType<typeof updateMiniDetailsInfo>

/** The own row comes first. It is found by the shown name, so a very long one stays in its place. */
function ranking(players: TournamentPlayer[], ownName: string | undefined) {
  const rows = players.map(({ rank, userName, walletAmount, bountyCount = 0, earnedBountyAmount }) => ({
    rank: rank || '-',
    userName: shortName(text(userName)),
    amount: walletAmount ?? '-',
    bountyCount: bountyCount > 0 ? `${bountyCount}(${earnedBountyAmount})` : '-',
  }))
  const place = rows.findIndex(({ userName }) => userName === ownName)
  return place < 0 ? rows : [...rows.splice(place, 1), ...rows]
}

/** A timer tournament pays by the final stacks, so its winners follow when it is over. */
function prizesOf({ details, tournamentPriceList, tournamentWinnerList }: TournamentDetailsResponse) {
  const ladder = (tournamentPriceList ?? []).map(({ lable, value }) => ({ rank: lable, value }))
  if (details.timerTournament !== 1 || details.tournmentStatus !== TourStatus.FINISHED) return ladder
  return [...ladder, ...(tournamentWinnerList ?? []).map(({ rank, prize }) => ({ rank, value: prize }))]
}

function rebuyText(details: TournamentDetails, { rebuyCount, rebuyEndLevel }: DetailsWithInfo['infoResponse']) {
  const noun = details.reEntryTournament === 1 ? 'Reentries' : 'Rebuys'
  if (!details.rebuyAvailable) return `${noun} not allowed`
  if (rebuyEndLevel === undefined || rebuyEndLevel === null) return `${noun} available`
  const allowed = num(details.rebuyCount)
  if (!allowed) return `${noun} available until ${rebuyEndLevel}`
  if (allowed === WITHOUT_LIMIT) return `Unlimited ${noun} until Level ${rebuyEndLevel}`
  return `${num(rebuyCount) || allowed} ${noun}  until Level ${rebuyEndLevel}`
}
