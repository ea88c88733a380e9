import { money } from '#poker/core/amounts'
import { num } from '#poker/core/num'
import type { TournamentTableRow } from '#poker/services/protocol/tournament'
import { RegisterType } from '#poker/services/protocol/tournamentCodes'
import { blindLevelsOf } from '#poker/services/table/tournament/blindLevels'
import { isSet, shortened, text } from '#shared/text'
import { type DetailsRecord, isBounty } from './detailsRecord'
import { entriesOf } from './entries'
import { mainInfoOf } from './infoLists'
import { childOf, parentOf } from './linked'
import { payoutsOf } from './payouts'
import { prizesOf } from './prizes'
import { updateButtonData } from './registerButton'
import { updateTournamentStatusText } from './status'
import { lateRegistration, placesPaid, rebuys, totalBuyIn } from './terms'

/** Everything that the tournament's screen shows, in words and in order; the views only arrange it. */
export function detailsModel(record: DetailsRecord) {
  const { details, infoResponse, registerType, joinNow, parentTournamentDetails: parent } = record
  // Somebody who is registered, or already plays, has no use for his ticket here.
  const isTicketOffered = record.ticketAvailable && !joinNow && registerType !== RegisterType.REGISTERED
  return {
    tournamentId: record.tournamentId,
    tournamentName: details.tournmentName,
    tournamentDesc: shortened(text(details.tournmentDesc), 80, 77),
    tournamentStatus: details.tournmentStatus,
    tournmentStatus: details.tournmentStatus,
    tournamentStatusText: updateTournamentStatusText(details.tournmentStatus),
    tournamentCoinType: details.tournmentCoinType,
    timerTournament: details.timerTournament,
    tournamentStartTime: details.tournmentStartTime,
    tournamentEndTime: details.tournmentEndTime,
    tournamentResumeTime: details.tournamentResumeTime,
    tournamentEndLevel: details.tournamentEndLevel,
    currentBlindLevel: details.currentLevel,
    reEntryTournament: details.reEntryTournament,
    multiDayTour: details.multiDay,
    isBounty: isBounty(details.bountyTournament),
    isDealMaking: !!record.dealMakingEnabled,
    sitAndGoTournament: infoResponse.sitAndGoTournament || 0,
    rebuyAmount: infoResponse.rebuyAmount,
    registerType,
    isRegisteredUser: isSet(record.isRegisteredUser),
    playerCurrentTableId: record.playerCurrentTableId,
    isTicketAvailable: record.ticketAvailable,
    buttonText: updateButtonData(
      registerType,
      joinNow,
      isTicketOffered,
      details.tournmentCoinType,
      details.tournmentStatus,
    ),
    totalBuyIn: totalBuyIn(record),
    tournamentPrize: parent ? 'Ticket' : money(num(details.tournmentPrize)),
    placesPaid: placesPaid(record),
    lateRegAvailableText: lateRegistration(record),
    rebuyAvailableText: rebuys(record),
    mainInfo: mainInfoOf(record),
    blinds: blindLevelsOf(infoResponse),
    parentTournamentDetails: parent ? [parentOf(parent)] : [],
    childTournamentDetails: (record.childTournamentDetails ?? []).map(childOf),
    // Each is made when its tab draws it: a large tournament has thousands, and news of them all the time.
    get entries() {
      return entriesOf(record)
    },
    get prizes() {
      return prizesOf(record)
    },
    get tables() {
      return tablesOf(record.tournamentTablesList)
    },
    get payouts() {
      return payoutsOf(record)
    },
  }
}
export type BuiltDetails = ReturnType<typeof detailsModel>

/** Whether there is enough to build from; a list that is missing would draw a tournament without players. */
export const isComplete = (record: Partial<DetailsRecord>): record is DetailsRecord =>
  record.details?.tournmentStatus !== undefined &&
  [record.tournamentPlayerList, record.tournamentPriceList, record.tournamentTablesList].every(
    (list) => list !== undefined,
  )

const tableOf = (table: TournamentTableRow) => ({
  tableId: table.tableId,
  tableName: table.tableName,
  status: table.status,
  largestStake: table.largestStake ?? '-',
  smallestStake: table.smallestStake ?? '-',
  currentPlayerCount: table.currentPlayersCount,
})
export type TableRow = ReturnType<typeof tableOf>

const tablesOf = (tables: TournamentTableRow[]): TableRow[] | string =>
  tables.length ? tables.map(tableOf) : 'Table information will be available once tournament begins'
