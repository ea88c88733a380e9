import type { Num } from './num'

/** One captioned value of a row. `icon` is a key of LOBBY_ICONS. */
export type LobbyInfoCell = { icon: string; title: string; value: Num }

/** One table or tournament of the lobby. Fields without a value of their own are missing where the server sent none. */
export type LobbyTableRow = {
  /** "0.5/1"; the blinds filter compares it. */
  dataBlind: string
  /** "1" to "4", from micro to high. */
  dataBuyIn: string
  roomId: number
  /** 1 cash, 2 tournament, 4 play money, 7 private. */
  lobbyId: number
  limitCheck?: Num
  anonymousTable: boolean
  straddle: boolean
  runItTwiceTable: boolean
  smallBlind: Num
  bigBlind: Num
  tournamentName: string
  minBuyIn: Num
  tournamentPlayerCount: Num
  tournamentMaxPlayerCount: Num
  maxBuyIn: Num
  currentPlayerCount: number
  maxPlayers: number
  waitingListUsersLength: number
  /** A table's game variant; a tournament's kind. */
  gameId: number
  /** The game variant in both. */
  tourGameId: number
  serverURL: string
  tournamentWinAmount?: Num
  buyIn: Num
  entryFee?: Num
  /** 0 announced, 1 registering, 3 started, 5 completed, 6 cancelled, 8 late registration, 10 paused. */
  tournamentStatus?: number
  /** Milliseconds since 1970, like every time of a row. */
  tournamentStartTime?: number
  midFilterType: number
  tournamentId: number
  /** 1: the player is registered. */
  registrationStatus?: number
  tourStatus?: number
  isBountyTournamnet?: number
  lobbyTableConfig: LobbyInfoCell[]
  tourFilterType?: number
  tournamentFilterStatus?: number
  cashGameStatus: number
  /** 1: pinned on top. */
  topOfLobbyDisplay?: number
  featured?: number
  /** "0" when nobody sits there. */
  emptyTable: string
  /** "0" when every seat is taken. */
  fullTable: string
  /** Eight cells of a tournament; 0 for a table. */
  tourGameFeatures: { value: string }[] | 0
  groupId?: Num
  coinType?: Num
  sortingId?: number
  /** The group that this row opens; 9 when it continues the one above. */
  headerText?: number
  turbo: boolean
  playersCount: number
  tournamentWinnerCount: Num
  lateRegAvailable: boolean
  lateRegistrationEndTime?: number
  sitAndGo?: number
  timerTournament?: number
  winTheButton?: number
  bountyTournament?: number
  parentTournamentId?: number
  dealMaking?: number
  twoDayTournament?: number
  tournamentEndTime?: number
}
