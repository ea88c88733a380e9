import dayjs from 'dayjs'
import type { Envelope } from '#poker/services/protocol/envelope'
import type { TournamentEntry } from '#poker/services/protocol/lobbyMessages'
import { RegisterType, TourStatus } from '#poker/services/protocol/tournamentCodes'
import type { TournamentLobbyDetails, TournamentLobbyInfo } from '#poker/services/protocol/tournamentDetails'
import { MockManagerService, refusal } from './MockManagerService'
import { MockServiceData } from './MockServiceData'
import { tournaments } from './tournaments'

/** Small blinds of the first levels; the big blind is twice as much. */
const BLINDS = [25, 50, 75, 100, 150, 200]
/** What the first two places get, in percent. */
const SHARES = [65, 35]
const NAMES = ['Hazel', 'Rowan', 'Linden', 'Juniper', 'Bryony', 'Sorrel']

const rowOf = (tournamentId: unknown) => tournaments().find(({ id }) => id === tournamentId)

const prizesOf = ({ tournamentWinAmount }: TournamentEntry) =>
  SHARES.map((share, place) => ({ lable: `${place + 1}`, value: `${(tournamentWinAmount * share) / 100} ${share}%` }))

const playersOf = ({ tournamentPlayerCount }: TournamentEntry) =>
  NAMES.slice(0, tournamentPlayerCount).map((userName) => ({
    rank: null,
    userName,
    walletAmount: null,
    bountyCount: 0,
  }))

const infoOf = (row: TournamentEntry): TournamentLobbyInfo => ({
  action: 'TournamentInfoResponse',
  tournamentId: row.id,
  tournamentName: row.tournamentName,
  tournamentStakeLevel: Object.fromEntries(
    BLINDS.map((smallBlind, place) => [
      place + 1,
      { level: place + 1, smallBlind, bigBlind: smallBlind * 2, ante: 0, levelPeriod: 5 },
    ]),
  ),
  startingChips: 5000,
  gameId: row.gameId,
  playersPerTable: row.maxPlayers,
  sitAndGoTournament: row.sitAndGo,
  rebuyAvailable: row.isRebuy,
  rebuyCount: row.isRebuy,
  rebuyEndLevel: null,
  rebuyAmount: row.buyIn ?? 0,
  addonAvailable: row.isAddon,
  addonAmount: row.buyIn ?? 0,
  bountyTournament: row.bountyTournament,
  bountyAmount: row.bountyAmount,
  bountyEntryFee: row.bountyEntryFee,
})

/** Figures of a tournament in which nobody plays yet. */
export const notBegun = {
  smallestStake: '',
  averageStake: '',
  largestStake: '',
  currentLevel: '',
  nextBreak: '',
  isBreak: '0',
} as const

/** The page tells what the lobby's row tells. */
const detailsOf = (row: TournamentEntry): TournamentLobbyDetails => ({
  action: 'TournamentDetailsResponse',
  tournamentId: row.id,
  registerType: row.tournamentStatus === TourStatus.FINISHED ? RegisterType.NOTHING : RegisterType.MAY_REGISTER,
  joinNow: false,
  playerCurrentTableId: 0,
  ticketAvailable: false,
  isRegisteredUser: 'false',
  lateRegAvailable: false,
  dealMakingEnabled: false,
  tournamentPlayerList: playersOf(row),
  tournamentPriceList: prizesOf(row),
  tournamentWinnerList:
    row.tournamentStatus === TourStatus.FINISHED
      ? prizesOf(row).map(({ value }, place) => ({
          rank: place + 1,
          userName: NAMES[place] ?? '',
          prizeDetails: value,
        }))
      : null,
  tournamentTablesList: [],
  parentTournamentDetails: null,
  childTournamentDetails: null,
  details: {
    tournmentName: row.tournamentName,
    tournmentDesc: `${row.tournamentMaxPlayers} places.`,
    tournmentStatus: row.tournamentStatus,
    tournmentCoinType: row.coinType,
    tournmentBuyIn: row.buyIn ?? 0,
    tournmentEntryFee: row.entryFee ?? 0,
    bountyTournament: row.bountyTournament,
    tournmentBountyAmount: row.bountyAmount,
    tournmentBountyEntryFee: row.bountyEntryFee,
    tournmentPrize: row.tournamentWinAmount,
    tournmentMaxEntries: row.tournamentMaxPlayers,
    tournmentStartTime: dayjs(row.tournamentStartTime).format('MMM DD, YYYY HH:mm'),
    timerTournament: row.timerTournament,
    multiDay: row.multiDay,
    twoDayTournament: row.twoDayTournament,
    reEntryTournament: row.reEntryTournament,
    tournmentAddOnCount: 0,
    tournmentRebuyInCount: 0,
    ...notBegun,
    lateRegEndTime: 0,
  },
})

/** The connection of one tournament without a server. It greets with the info record, as a server does. */
export function mockTournament(tournamentId: number) {
  const connection = new MockManagerService({
    ...MockServiceData,
    TournamentDetailsRequestResponse({ classObj }: Envelope<{ tournamentId?: unknown }>) {
      const row = rowOf(classObj.tournamentId)
      return row ? { err: null, data: { classObj: detailsOf(row) } } : refusal()
    },
  })
  const row = rowOf(tournamentId)
  const greet = () => row && connection.push(infoOf(row))
  return { connection, greet }
}
