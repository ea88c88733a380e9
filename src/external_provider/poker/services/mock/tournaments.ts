import { environment } from '#poker/core/environment'
import type { TournamentEntry } from '#poker/services/protocol/lobbyMessages'
import { TournamentType, TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'

type Row = [
  id: number,
  name: string,
  gameId: number,
  buyIn: number,
  fee: number,
  prize: number,
  maxPlayers: number,
  entrants: number,
  overrides?: Partial<TournamentEntry>,
]

const HOUR = 3_600_000
const DAY = 24 * HOUR
const CREATED_AT = Date.now()

const onTop = { topOfLobbyDisplay: 1, winTheButton: 1 }
const scheduled = { sitAndGo: 0, maxPlayers: 6, tournamentStartTime: CREATED_AT + 13 * DAY }

/** Two free tournaments with a scheduled start, twenty that start when they are full, and a finished one. */
const TOURNAMENTS: Row[] = [
  [
    14526,
    'Free Roll Tournament',
    1,
    0,
    0,
    500,
    1000,
    0,
    { ...scheduled, filterType: TournamentType.FREE, featured: 1 },
  ],
  [
    14527,
    'Free Roll Rebuy',
    1,
    0,
    0,
    500,
    1000,
    0,
    { ...scheduled, filterType: TournamentType.REBUY, isRebuy: 1, isAddon: 1, featured: 2 },
  ],
  [15001, 'Sit and Go', 1, 10, 2, 10_000, 2, 1, onTop],
  [15002, 'Sit and Go for six', 1, 10, 2, 10_000, 6, 4, onTop],
  [15003, 'Sit and Go for nine', 1, 10, 2, 10_000, 9, 6, onTop],
  [15004, 'Sit and Go for nine', 1, 10, 2, 10_000, 9, 4, onTop],
  [15005, 'Duel', 1, 10, 2, 500, 2, 0, { winTheButton: 1 }],
  [15006, 'PLO Duel', 2, 10, 2, 500, 2, 0, { featured: 1 }],
  [15007, '5PLO Duel', 17, 10, 2, 1000, 2, 0, { featured: 1 }],
  [15008, '6PLO Duel', 20, 10, 2, 1000, 2, 0, { featured: 2 }],
  [15009, 'FreeSNG', 1, 0, 0, 10_000_000, 6, 3, { filterType: TournamentType.SIT_AND_GO }],
  [15010, 'FreeSNG for nine', 1, 0, 0, 1_000_000, 9, 2, { filterType: TournamentType.SIT_AND_GO }],
  [15011, 'Penny Duel', 1, 1, 0, 100, 2, 0],
  [15012, 'Small Duel', 1, 5, 1, 1000, 2, 0],
  [15013, 'PLO Twenty', 2, 20, 2, 1000, 6, 0],
  [15014, 'PLO Twenty for nine', 2, 20, 2, 2000, 9, 0],
  [15015, 'Hundred', 1, 100, 10, 5000, 7, 0, { maxPlayers: 6 }],
  [15016, '5PLO Thousand', 17, 1000, 10, 10_000, 2, 0],
  [15017, '5PLO Thousand for six', 17, 1000, 10, 69_000, 6, 0],
  [15018, 'Ten Thousand', 1, 10_000, 10, 690_000, 2, 1, { limitCheck: 2 }],
  [15019, 'Ten Thousand and One', 1, 10_001, 10, 69_000, 2, 0],
  [15330, 'Thousand Duel', 1, 1000, 10, 10_000, 2, 0],
  [
    15325,
    'Thousand Duel',
    1,
    1000,
    10,
    10_000,
    2,
    2,
    { tournamentStatus: TournamentStatusCode.FINISHED, featured: 2, tournamentStartTime: CREATED_AT - 7 * HOUR },
  ],
]

function createEntry(
  [id, tournamentName, gameId, buyIn, entryFee, prize, maxPlayers, entrants, overrides]: Row,
  index: number,
) {
  const { mainLobbyServer, port } = environment.socketConfig
  const entry: TournamentEntry = {
    id,
    lobbyId: 2,
    gameId,
    filterType: TournamentType.FREEZEOUT,
    tournamentName,
    limitCheck: 1,
    serverURL: `${mainLobbyServer}:${port}`,
    coinType: 1,
    maxPlayers,
    buyIn,
    entryFee,
    bountyTournament: 0,
    bountyAmount: 0,
    bountyEntryFee: 0,
    tournamentWinAmount: prize,
    noOfPlacesPaid: 2,
    tournamentPlayerCount: entrants,
    tournamentMaxPlayers: maxPlayers,
    tournamentStatus: TournamentStatusCode.REGISTERING,
    registrationStatus: 0,
    tournamentStartTime: CREATED_AT + (225 + index * 6) * DAY,
    lateRegistrationEndTime: 0,
    featured: 0,
    topOfLobbyDisplay: 0,
    sitAndGo: 1,
    timerTournament: 0,
    multiDay: 0,
    twoDayTournament: 0,
    dealMaking: 0,
    isRebuy: 0,
    isAddon: 0,
    reEntryTournament: 0,
    winTheButton: 0,
    parentTournamentId: 0,
  }
  return { ...entry, ...overrides }
}

export const createTournaments = () => TOURNAMENTS.map(createEntry)
