import type { Num } from '#poker/core/num'
import type { ObservedTable, StakeLevel, TournamentPlayer, TournamentTableRow } from './tournament'

/**
 * The tournament's own connection, namespace "/ws/1:<tournament id>TD", cookie "authToken=<session id>". The server greets
 * with the info record, because the details are read together with it. The client asks for the details on every connect,
 * and the server pushes them again, to everybody there, whenever something in them has changed.
 */

/** Every request is an envelope {type, classObj}; its acknowledgement is {classObj}. `gameType` 2 is the tournament lobby. */
type Asker = { sessionId: string; gameType: 2 }
type Player = { userId: Num; userName: string }

export type TournamentLobbyRequests = {
  TournamentDetailsRequest: Asker & { tournamentId: number; userId: Num }
  ScheduledTournmentRegRequest: Asker &
    Player & { action: 'REGISTER' | 'UNREGISTER'; tournamentId: number; groupingType: Num }
  /** `roomId` is the tournament's id. */
  BalanceRefreshRequest: Asker & { roomId: number }
  /** Any table of the tournament, to watch it. */
  TournamentObserveTableRequest: Asker & Player & { tournamentId: ''; tableId: number }
  /** Back to the own table; `tournamentId` holds the TABLE's id, the player's current one. */
  TournamentJoinNowTableRequest: Asker & Player & { tournamentId: number }
}
export type TournamentLobbyRequestType = keyof TournamentLobbyRequests

export type TournamentLobbyAnswers = {
  TournamentDetailsRequest: TournamentLobbyDetails
  ScheduledTournmentRegRequest: RegistrationAnswer
  BalanceRefreshRequest: { realBalance: number }
  TournamentObserveTableRequest: ObservedTable
  TournamentJoinNowTableRequest: ObservedTable
}

/** The message is shown as it is, whatever the outcome; the new state comes with the next details push. */
export type RegistrationAnswer = { tournamentId: number; message: string }

export type TournamentLobbyPush = TournamentLobbyInfo | TournamentLobbyDetails

/** What does not change while a tournament lives: its blinds and what rebuys and add-ons cost. */
export type TournamentLobbyInfo = {
  action: 'TournamentInfoResponse'
  tournamentId: number
  tournamentName: string
  /** By the level's number. */
  tournamentStakeLevel: Record<string, StakeLevel>
  startingChips: number
  /** The variant: 1, 2, 17 or 20. */
  gameId: number
  playersPerTable: number
  /** 0 for one that begins at a set time. */
  sitAndGoTournament: number
  rebuyAvailable: number
  /** 9999 is without limit, 0 says nothing. */
  rebuyCount: number
  rebuyEndLevel: number | null
  rebuyAmount: number
  addonAvailable: number
  addonAmount: number
  /** 1 and 2 are bounty tournaments. */
  bountyTournament: number
  bountyAmount: number
  bountyEntryFee: number
}

/** The answer to the details request, and the push after every change. Each player gets his own. */
export type TournamentLobbyDetails = {
  action: 'TournamentDetailsResponse'
  tournamentId: number
  /** A `RegisterType`. */
  registerType: number
  /** The player sits in the running tournament and may go back to his table, `playerCurrentTableId`. */
  joinNow: boolean
  playerCurrentTableId: number
  ticketAvailable: boolean
  isRegisteredUser: 'true' | 'false'
  lateRegAvailable: boolean
  dealMakingEnabled: boolean
  /** Also those who are out; `rank` and `walletAmount` are null before the start. */
  tournamentPlayerList: TournamentPlayer[]
  /** `lable` names the places, "1" or "4-6"; `value` is the amount, one blank and its share: "1000 50%". */
  tournamentPriceList: { lable: string; value: string }[]
  /** Null until somebody has won; `prizeDetails` is written like `value` above. */
  tournamentWinnerList: { rank: Num; userName: string; prizeDetails: string }[] | null
  /** Empty until the start. A table with `status` 0 cannot be watched. */
  tournamentTablesList: TournamentTableRow[]
  parentTournamentDetails: LinkedTournament | null
  childTournamentDetails: ChildTournament[] | null
  /** Shares in percent by place, by the range of entrants they hold for: {"2-9": {"1": 65, "2": 35}}. */
  prizeStructureData?: Record<string, Record<string, Num>> | null
  details: TournamentLobbyFigures
}

/** `serverURL` is host and port, as in a lobby row. */
export type LinkedTournament = { id: number; serverURL: string; tournamentName: string }

export type ChildTournament = LinkedTournament & {
  buyIn: number
  entryFee: number
  /** A point in time. */
  tournamentStartTime: number
  tournamentPlayerCount: number
  tournamentMaxPlayers?: number
  /** A `TourStatus`. */
  tournamentStatus: number
  /** 1: the player is registered there. */
  registrationStatus: number
  noOfWinners: number
}

export type TournamentLobbyFigures = {
  tournmentName: string
  tournmentDesc: string
  /** A `TourStatus`. */
  tournmentStatus: number
  /** `TICKET_COIN`: a ticket pays the entry. */
  tournmentCoinType: number
  tournmentBuyIn: Num
  tournmentEntryFee: Num
  /** 1 and 2 are bounty tournaments. */
  bountyTournament: Num
  tournmentBountyAmount: Num
  tournmentBountyEntryFee: Num
  tournmentPrize: Num
  tournmentMaxEntries: number
  /** Times are written "Dec 05, 2025 18:30", 24 hours, in the player's time zone, or with their own: "... 18:30 +02:00". */
  tournmentStartTime: string
  tournmentEndTime?: string | null
  tournamentPauseTime?: string | null
  tournamentResumeTime?: string | null
  /** 1: ends at `tournamentEndLevel`, with prizes by stack. */
  timerTournament: number
  tournamentEndLevel?: Num | null
  /** 1 and 2 have flights. */
  multiDay: number
  twoDayTournament: number
  reEntryTournament: number
  tournmentAddOnCount: number
  tournmentRebuyInCount: number
  /** "" when there is no figure yet. */
  smallestStake: Num
  averageStake: Num
  largestStake: Num
  /** The blinds now, written like a level: "500/1000"; "" before the start. */
  currentLevel: string
  /** Minutes, or "". */
  nextBreak: Num
  isBreak: '0' | '1'
  /** Minutes left. */
  lateRegEndTime: number
}
