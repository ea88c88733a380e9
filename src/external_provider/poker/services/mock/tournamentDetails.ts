import dayjs from 'dayjs'
import type { Envelope } from '#poker/services/protocol/envelope'
import type { TournamentEntry } from '#poker/services/protocol/lobbyMessages'
import { RegisterType, TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import type { TournamentLobbyDetails, TournamentLobbyInfo } from '#poker/services/protocol/tournamentDetails'
import { MockManagerService, createMockRefusal } from './MockManagerService'
import { MockServiceData } from './MockServiceData'
import { createTournaments } from './tournaments'

/** Small blinds of the first levels. The big blind is twice as high. */
const SMALL_BLINDS = [25, 50, 75, 100, 150, 200]
/** Prize shares of the first two places, in percent. */
const PRIZE_SHARES = [65, 35]
const PLAYER_NAMES = ['Hazel', 'Rowan', 'Linden', 'Juniper', 'Bryony', 'Sorrel']

const findTournamentRow = (tournamentId: unknown) => createTournaments().find(({ id }) => id === tournamentId)

const createPrizeList = ({ tournamentWinAmount }: TournamentEntry) =>
  PRIZE_SHARES.map((share, index) => ({
    lable: `${index + 1}`,
    value: `${(tournamentWinAmount * share) / 100} ${share}%`,
  }))

const createPlayerList = ({ tournamentPlayerCount }: TournamentEntry) =>
  PLAYER_NAMES.slice(0, tournamentPlayerCount).map((userName) => ({
    rank: null,
    userName,
    walletAmount: null,
    bountyCount: 0,
  }))

const createInfoRecord = (row: TournamentEntry): TournamentLobbyInfo => ({
  action: 'TournamentInfoResponse',
  tournamentId: row.id,
  tournamentName: row.tournamentName,
  tournamentStakeLevel: Object.fromEntries(
    SMALL_BLINDS.map((smallBlind, index) => [
      index + 1,
      { level: index + 1, smallBlind, bigBlind: smallBlind * 2, ante: 0, levelPeriod: 5 },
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

/** Placeholders for the stack sizes, level and break, which are unknown until a tournament starts. */
export const figuresBeforeStart = {
  smallestStake: '',
  averageStake: '',
  largestStake: '',
  currentLevel: '',
  nextBreak: '',
  isBreak: '0',
} as const

/** Creates the details of a tournament from its lobby row. */
const createDetails = (row: TournamentEntry): TournamentLobbyDetails => ({
  action: 'TournamentDetailsResponse',
  tournamentId: row.id,
  registerType:
    row.tournamentStatus === TournamentStatusCode.FINISHED ? RegisterType.NOTHING : RegisterType.MAY_REGISTER,
  joinNow: false,
  playerCurrentTableId: 0,
  ticketAvailable: false,
  isRegisteredUser: 'false',
  lateRegAvailable: false,
  dealMakingEnabled: false,
  tournamentPlayerList: createPlayerList(row),
  tournamentPriceList: createPrizeList(row),
  tournamentWinnerList:
    row.tournamentStatus === TournamentStatusCode.FINISHED
      ? createPrizeList(row).map(({ value }, index) => ({
          rank: index + 1,
          userName: PLAYER_NAMES[index] ?? '',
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
    ...figuresBeforeStart,
    lateRegEndTime: 0,
  },
})

/** Creates a tournament connection without a server. `sendInfoRecord` sends the info that a server sends on connect. */
export function createMockTournament(tournamentId: number) {
  const connection = new MockManagerService({
    ...MockServiceData,
    TournamentDetailsRequestResponse({ classObj }: Envelope<{ tournamentId?: unknown }>) {
      const row = findTournamentRow(classObj.tournamentId)
      return row ? { err: null, data: { classObj: createDetails(row) } } : createMockRefusal()
    },
  })
  const row = findTournamentRow(tournamentId)
  const sendInfoRecord = () => row && connection.push(createInfoRecord(row))
  return { connection, sendInfoRecord }
}
