import { formatMoney } from '#poker/core/amounts'
import { toNumber } from '#poker/core/toNumber'
import type { TournamentTableRow } from '#poker/services/protocol/tournament'
import { RegisterType } from '#poker/services/protocol/tournamentCodes'
import { parseBlindLevels } from '#poker/services/table/tournament/blindLevels'
import { parseFlag, shortenText, toText } from '#shared/text'
import { type DetailsRecord, isBounty } from './detailsRecord'
import { toEntryRows } from './entries'
import { createMainInfo } from './mainInfo'
import { toChildRow, toTournamentRecord } from './linkedTournaments'
import { createPayouts } from './payouts'
import { createPrizes } from './prizes'
import { updateButtonData } from './registerButton'
import { updateTournamentStatusText } from './status'
import { formatLateRegistration, formatPlacesPaid, formatRebuyRules, formatTotalBuyIn } from './terms'

/** Returns all data of the tournament page, formatted and sorted for display. */
export function buildDetailsModel(record: DetailsRecord) {
  const { details, infoResponse, registerType, joinNow, parentTournamentDetails: parent } = record
  // A player who is registered or already playing doesn't need a ticket.
  const isTicketOffered = record.ticketAvailable && !joinNow && registerType !== RegisterType.REGISTERED
  return {
    tournamentId: record.tournamentId,
    tournamentName: details.tournmentName,
    tournamentDesc: shortenText(toText(details.tournmentDesc), 80, 77),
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
    isRegisteredUser: parseFlag(record.isRegisteredUser),
    playerCurrentTableId: record.playerCurrentTableId,
    isTicketAvailable: record.ticketAvailable,
    buttonText: updateButtonData(
      registerType,
      joinNow,
      isTicketOffered,
      details.tournmentCoinType,
      details.tournmentStatus,
    ),
    totalBuyIn: formatTotalBuyIn(record),
    tournamentPrize: parent ? 'Ticket' : formatMoney(toNumber(details.tournmentPrize)),
    placesPaid: formatPlacesPaid(record),
    lateRegAvailableText: formatLateRegistration(record),
    rebuyAvailableText: formatRebuyRules(record),
    mainInfo: createMainInfo(record),
    blinds: parseBlindLevels(infoResponse),
    parentTournamentDetails: parent ? [toTournamentRecord(parent)] : [],
    childTournamentDetails: (record.childTournamentDetails ?? []).map(toChildRow),
    // Build each list only when its tab shows it: large tournaments have thousands of rows and constant updates.
    get entries() {
      return toEntryRows(record)
    },
    get prizes() {
      return createPrizes(record)
    },
    get tables() {
      return toTableRows(record.tournamentTablesList)
    },
    get payouts() {
      return createPayouts(record)
    },
  }
}
export type BuiltDetails = ReturnType<typeof buildDetailsModel>

/** Whether the record has all required fields. Without this check, a missing list would look like an empty one. */
export const isCompleteRecord = (record: Partial<DetailsRecord>): record is DetailsRecord =>
  record.details?.tournmentStatus !== undefined &&
  [record.tournamentPlayerList, record.tournamentPriceList, record.tournamentTablesList].every(
    (list) => list !== undefined,
  )

const toTableRow = (table: TournamentTableRow) => ({
  tableId: table.tableId,
  tableName: table.tableName,
  status: table.status,
  largestStake: table.largestStake ?? '-',
  smallestStake: table.smallestStake ?? '-',
  currentPlayerCount: table.currentPlayersCount,
})
export type TableRow = ReturnType<typeof toTableRow>

const toTableRows = (tables: TournamentTableRow[]): TableRow[] | string =>
  tables.length ? tables.map(toTableRow) : 'Table information will be available once tournament begins'
