import type { NumberLike } from '#poker/core/toNumber'
import type { ObservedTable, StakeLevel, TournamentPlayer, TournamentTableRow } from './tournament'

/**
 * Messages of a tournament page, which has its own connection: namespace "/ws/1:<tournament id>TD", cookie
 * "authToken=<session id>". On connect, the server pushes the `TournamentLobbyInfo`. The client requests the
 * `TournamentLobbyDetails` on every connect, and the server also pushes them to all connected players whenever they
 * change.
 */

/** Fields in the `classObj` of every request. `gameType` 2 is the tournament lobby. */
type TournamentRequestBase = { sessionId: string; gameType: 2 }
type Player = { userId: NumberLike; userName: string }

export type TournamentLobbyRequests = {
  TournamentDetailsRequest: TournamentRequestBase & { tournamentId: number; userId: NumberLike }
  ScheduledTournmentRegRequest: TournamentRequestBase &
    Player & { action: 'REGISTER' | 'UNREGISTER'; tournamentId: number; groupingType: NumberLike }
  /** Despite its name, `roomId` contains the tournament id. */
  BalanceRefreshRequest: TournamentRequestBase & { roomId: number }
  /** Lets the player watch any table of the tournament. */
  TournamentObserveTableRequest: TournamentRequestBase & Player & { tournamentId: ''; tableId: number }
  /** Takes the player back to their table. Despite its name, `tournamentId` contains the table id. */
  TournamentJoinNowTableRequest: TournamentRequestBase & Player & { tournamentId: number }
}
export type TournamentLobbyRequestType = keyof TournamentLobbyRequests

export type TournamentLobbyResponses = {
  TournamentDetailsRequest: TournamentLobbyDetails
  ScheduledTournmentRegRequest: RegistrationResponse
  BalanceRefreshRequest: { realBalance: number }
  TournamentObserveTableRequest: ObservedTable
  TournamentJoinNowTableRequest: ObservedTable
}

/**
 * The client shows `message` unchanged, even after a failure. The next details push contains the new registration
 * state.
 */
export type RegistrationResponse = { tournamentId: number; message: string }

export type TournamentLobbyPush = TournamentLobbyInfo | TournamentLobbyDetails

/** Data that stays the same during a tournament, such as the blind levels and the prices of rebuys and add-ons. */
export type TournamentLobbyInfo = {
  action: 'TournamentInfoResponse'
  tournamentId: number
  tournamentName: string
  /** Blind levels, by level number. */
  tournamentStakeLevel: Record<string, StakeLevel>
  startingChips: number
  /** The poker variant: see `GameId`. */
  gameId: number
  playersPerTable: number
  /** 0 if the tournament starts at a scheduled time. */
  sitAndGoTournament: number
  rebuyAvailable: number
  /** Allowed rebuys. 9999 means unlimited, 0 means unknown. */
  rebuyCount: number
  rebuyEndLevel: number | null
  rebuyAmount: number
  addonAvailable: number
  addonAmount: number
  /** 1 or 2 for a bounty tournament, otherwise 0. */
  bountyTournament: number
  bountyAmount: number
  bountyEntryFee: number
}

/** The response to the details request, also pushed after every change. Some fields differ for each player. */
export type TournamentLobbyDetails = {
  action: 'TournamentDetailsResponse'
  tournamentId: number
  /** A `RegisterType`. */
  registerType: number
  /** Whether the player is still in the running tournament and can return to the table `playerCurrentTableId`. */
  joinNow: boolean
  playerCurrentTableId: number
  ticketAvailable: boolean
  isRegisteredUser: 'true' | 'false'
  lateRegAvailable: boolean
  dealMakingEnabled: boolean
  /** Includes eliminated players. `rank` and `walletAmount` are null before the start. */
  tournamentPlayerList: TournamentPlayer[]
  /**
   * `lable` is a place or a range of places, such as "1" or "4-6". `value` is the amount and its share of the prize
   * pool, such as "1000 50%", or "1 Ticket" in a satellite.
   */
  tournamentPriceList: { lable: string; value: string }[]
  /** Null until there are winners. `prizeDetails` has the same format as `value` above. */
  tournamentWinnerList: { rank: NumberLike; userName: string; prizeDetails: string }[] | null
  /** Empty before the start. Tables with `status` 0 can't be watched. */
  tournamentTablesList: TournamentTableRow[]
  parentTournamentDetails: LinkedTournament | null
  childTournamentDetails: ChildTournament[] | null
  /** Prize shares in percent, by number of entrants, then by place: {"2-9": {"1": 65, "2": 35}}. */
  prizeStructureData?: Record<string, Record<string, NumberLike>> | null
  details: TournamentLobbyFigures
}

/** `serverURL` is "host:port", as in a lobby row. */
export type LinkedTournament = { id: number; serverURL: string; tournamentName: string }

export type ChildTournament = LinkedTournament & {
  buyIn: number
  entryFee: number
  /** In milliseconds since 1970. */
  tournamentStartTime: number
  tournamentPlayerCount: number
  tournamentMaxPlayers?: number
  /** A `TournamentStatusCode`. */
  tournamentStatus: number
  /** 1 if the player is registered. */
  registrationStatus: number
  noOfWinners: number
}

export type TournamentLobbyFigures = {
  tournmentName: string
  tournmentDesc: string
  /** A `TournamentStatusCode`. */
  tournmentStatus: number
  /** `TICKET_COIN` if the entry is paid with a ticket. */
  tournmentCoinType: number
  tournmentBuyIn: NumberLike
  tournmentEntryFee: NumberLike
  /** 1 or 2 for a bounty tournament, otherwise 0. */
  bountyTournament: NumberLike
  tournmentBountyAmount: NumberLike
  tournmentBountyEntryFee: NumberLike
  tournmentPrize: NumberLike
  tournmentMaxEntries: number
  /** All times here look like "Dec 05, 2025 18:30" (in the player's time zone) or "Dec 05, 2025 18:30 +02:00". */
  tournmentStartTime: string
  tournmentEndTime?: string | null
  tournamentPauseTime?: string | null
  tournamentResumeTime?: string | null
  /** 1 for a timer tournament, which ends at `tournamentEndLevel` and pays by the players' stacks. */
  timerTournament: number
  tournamentEndLevel?: NumberLike | null
  /** 1 or 2 for a multi-day tournament with flights, otherwise 0. */
  multiDay: number
  twoDayTournament: number
  reEntryTournament: number
  tournmentAddOnCount: number
  tournmentRebuyInCount: number
  /** "" if there are no stacks, for example before the start. */
  smallestStake: NumberLike
  averageStake: NumberLike
  largestStake: NumberLike
  /** The current blinds, such as "500/1000"; "" if the tournament isn't running. */
  currentLevel: string
  /** Minutes until the next break; "" during a break and if the tournament isn't running. */
  nextBreak: NumberLike
  isBreak: '0' | '1'
  /** Minutes until late registration ends. Before the start: how many minutes it will last. */
  lateRegEndTime: number
}
