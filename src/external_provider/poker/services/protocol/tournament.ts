import type { Num } from '#poker/core/num'
import type { TableToOpen } from './lobbyMessages'

/** What a tournament tells its players: breaks, blinds, results. */
export type TournamentNotice = {
  roomId?: number
  tournamentId?: Num
  message?: string
  /** A `Notice`; the others are plain texts, of which 302 and 310 end the table. */
  messageId?: number
  remainingMinutes?: number
  remainingSeconds?: number
  prizeAmount?: Num | null
  prizeType?: number | null
  parentTournamentName?: string | null
  rank?: Num | null
  hide?: boolean
  playerWon?: boolean | null
}
export type TournamentMessageResponse = TournamentNotice & { action: 'TournamentMessageResponse' }

/** The player goes on at another table of the tournament. */
export type TournamentTableWindowRefreshResponse = {
  action: 'TournamentTableWindowRefreshResponse'
  tournamentId: Num
  tableId: number
  newTableId: number
}

export type AddonAutoButtonShowHideResponse = {
  action: 'AddonAutoButtonShowHideResponse'
  rebuyIn: boolean
  addonButtonShow: boolean
}

export type AddonLoadResponse = {
  action: 'AddonLoadResponse'
  addonBuyInAmount: Num
  addonEntryAmount: Num
  chipsToBeAdded: Num
  availableBalance: Num
  message: string
  addonLoad: boolean
  header: number
  bountyAmount: Num
  bountyEntryFee: Num
  bountyTournament: number
}

export type AddonResponse = {
  action: 'AddonResponse'
  roomId: number
  tableIndex: Num
  addon: boolean
  message: string
  currentTableAmount: Num
  userId: Num
}

/** Who is offered a rebuy, by user id. */
type RebuyOffers = Record<string, { buttonShow?: boolean; doubleRebuyButtonShow?: boolean }>

export type RebuyAutoButtonResponse = {
  action: 'RebuyAutoButtonResponse'
  roomId: number
  tableIndex: Num
  totalTimerValue: number
  timeCounter: number
  timerInitiator?: number | null
  rebuyBuyInAmount: Num
  rebuyEntryAmount: Num
  chipsToBeAdded: Num
  doubleRebuyBuyInAmount: Num
  doubleRebuyEntryAmount: Num
  doubleRebuyChipsToBeAdded: Num
  bountyAmount: Num
  bountyEntryFee: Num
  bountyTournament: number
  availableBalance: Num
  userDetails: RebuyOffers
}
export type ResetRebuyAutoButtonResponse = { action: 'ResetRebuyAutoButtonResponse'; userDetails: RebuyOffers }
export type RebuyAutoResponse = { action: 'RebuyAutoResponse'; userId: Num; message?: string }

/** The answer to a rebuy asked for from the menu. */
export type RebuyLoadResponse = {
  action: 'RebuyLoadResponse'
  roomId: number
  message: string
  rebuyLoad: boolean
  chipsToBeAdded: Num
  rebuyBuyInAmount: Num
  rebuyEntryAmount: Num
}
export type RebuyResponse = { action: 'RebuyResponse'; userId: Num; message?: string }

/** What the players at the last table would get if they stopped now. */
export type DealResponse = {
  action: 'DealResponse'
  deals?: (Record<'rank' | 'chips' | 'payout' | 'icm' | 'userId', Num> & { userName: string; dealStatus: boolean })[]
  userId?: Num
  dealAccepted?: boolean
  /** Why nobody can agree just now. */
  message?: string
  /** The server's name for these shares; a consent says it again. */
  terms?: string
}

export type BountyEliminatedResponse = { action: 'BountyEliminatedResponse'; userId?: Num; message?: string }
export type BurstPopupResponse = { action: 'BurstPopupResponse' }

export type StakeLevel = { level: number; smallBlind: Num; bigBlind: Num; ante: Num; levelPeriod: number }
export type TournamentInfoResponse = {
  action: 'TournamentInfoResponse'
  tournamentStakeLevel?: Record<string, StakeLevel>
  rebuyCount?: Num
  rebuyEndLevel?: Num
}

export type TournamentPlayer = {
  rank?: Num | null
  userName: string
  walletAmount?: Num | null
  bountyCount?: number
  earnedBountyAmount?: Num
}
export type TournamentTableRow = {
  largestStake: Num
  smallestStake: Num
  status: number
  tableId: number
  tournamentId: number
  tableName: string
  currentPlayersCount: number
}
export type TournamentDetails = {
  timerTournament?: number
  tournmentStatus?: number
  largestStake?: Num
  averageStake?: Num
  smallestStake?: Num
  currentLevel?: Num
  nextLevel?: Num
  nextLevelIn?: Num
  tournmentRegPlayerCount?: Num
  tournmentPrize?: Num
  tournmentMaxEntries?: Num
  tournmentDesc?: string
  addonAvailable?: unknown
  tournmentAddOnCount?: Num
  rebuyAvailable?: unknown
  tournmentRebuyInCount?: Num
  rebuyCount?: Num
  lateRegAvailable?: boolean
  lateRegEndTime?: number
  reEntryTournament?: number
  tournmentName?: string
  activeTournamentPlayersCount?: Num
  parentTournamentDetails?: unknown
  multiDay?: unknown
}
/** The answer to "TournamentDetailsRequest". */
export type TournamentDetailsResponse = {
  action: 'TournamentDetailsResponse'
  details: TournamentDetails
  tournamentPlayerList?: TournamentPlayer[]
  tournamentPriceList?: { lable: string; value: Num }[]
  tournamentWinnerList?: { rank: Num; prize: Num }[]
  tournamentTablesList?: TournamentTableRow[]
  dealMakingEnabled?: boolean
  parentTournamentDetails?: unknown
}

/** The answer to "TournamentObserveTableRequest": a table to watch. */
export type ObservedTable = TableToOpen & { action: string; id: number; tableId?: number; tournamentId?: number }
