import type { NumberLike } from '#poker/core/toNumber'
import type { TableToOpen } from './lobbyMessages'

/** A tournament's message to the players and watchers at its tables, for example about a break or a result. */
export type TournamentNotice = {
  roomId?: number
  tournamentId?: NumberLike
  message?: string
  /**
   * A `TournamentNoticeId`, or another id for a plain-text message. Of those other ids, 302 and 310 also close the
   * table.
   */
  messageId?: number
  remainingMinutes?: number
  remainingSeconds?: number
  prizeAmount?: NumberLike | null
  prizeType?: number | null
  parentTournamentName?: string | null
  rank?: NumberLike | null
  hide?: boolean
  playerWon?: boolean | null
}
export type TournamentMessageResponse = TournamentNotice & { action: 'TournamentMessageResponse' }

/** The player is moved to another table of the tournament. */
export type TournamentTableWindowRefreshResponse = {
  action: 'TournamentTableWindowRefreshResponse'
  tournamentId: NumberLike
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
  addonBuyInAmount: NumberLike
  addonEntryAmount: NumberLike
  chipsToBeAdded: NumberLike
  availableBalance: NumberLike
  message: string
  addonLoad: boolean
  header: number
  bountyAmount: NumberLike
  bountyEntryFee: NumberLike
  bountyTournament: number
}

export type AddonResponse = {
  action: 'AddonResponse'
  roomId: number
  tableIndex: NumberLike
  addon: boolean
  message: string
  currentTableAmount: NumberLike
  userId: NumberLike
}

/** Rebuy offers, by user id. */
type RebuyOffers = Record<string, { buttonShow?: boolean; doubleRebuyButtonShow?: boolean }>

export type RebuyAutoButtonResponse = {
  action: 'RebuyAutoButtonResponse'
  roomId: number
  tableIndex: NumberLike
  totalTimerValue: number
  timeCounter: number
  timerInitiator?: number | null
  rebuyBuyInAmount: NumberLike
  rebuyEntryAmount: NumberLike
  chipsToBeAdded: NumberLike
  doubleRebuyBuyInAmount: NumberLike
  doubleRebuyEntryAmount: NumberLike
  doubleRebuyChipsToBeAdded: NumberLike
  bountyAmount: NumberLike
  bountyEntryFee: NumberLike
  bountyTournament: number
  availableBalance: NumberLike
  userDetails: RebuyOffers
}
export type ResetRebuyAutoButtonResponse = { action: 'ResetRebuyAutoButtonResponse'; userDetails: RebuyOffers }
export type RebuyAutoResponse = { action: 'RebuyAutoResponse'; userId: NumberLike; message?: string }

/** The terms of a rebuy that the player requested from the menu. */
export type RebuyLoadResponse = {
  action: 'RebuyLoadResponse'
  roomId: number
  message: string
  rebuyLoad: boolean
  chipsToBeAdded: NumberLike
  rebuyBuyInAmount: NumberLike
  rebuyEntryAmount: NumberLike
}
export type RebuyResponse = { action: 'RebuyResponse'; userId: NumberLike; message?: string }

/** The proposed payouts if the players at the final table make a deal to end the tournament now. */
export type DealResponse = {
  action: 'DealResponse'
  deals?: (Record<'rank' | 'chips' | 'payout' | 'icm' | 'userId', NumberLike> & {
    userName: string
    dealStatus: boolean
  })[]
  userId?: NumberLike
  dealAccepted?: boolean
  /** Why no deal is possible at the moment. */
  message?: string
  /** Identifies this proposal. The client sends this value back when the player accepts. */
  terms?: string
}

export type BountyEliminatedResponse = { action: 'BountyEliminatedResponse'; userId?: NumberLike; message?: string }
export type BurstPopupResponse = { action: 'BurstPopupResponse' }

export type StakeLevel = {
  level: number
  smallBlind: NumberLike
  bigBlind: NumberLike
  ante: NumberLike
  levelPeriod: number
}
export type TournamentInfoResponse = {
  action: 'TournamentInfoResponse'
  tournamentStakeLevel?: Record<string, StakeLevel>
  rebuyCount?: NumberLike
  rebuyEndLevel?: NumberLike
}

export type TournamentPlayer = {
  rank?: NumberLike | null
  userName: string
  walletAmount?: NumberLike | null
  bountyCount?: number
  earnedBountyAmount?: NumberLike
}
export type TournamentTableRow = {
  largestStake: NumberLike
  smallestStake: NumberLike
  status: number
  tableId: number
  tournamentId: number
  tableName: string
  currentPlayersCount: number
}
export type TournamentDetails = {
  timerTournament?: number
  tournmentStatus?: number
  largestStake?: NumberLike
  averageStake?: NumberLike
  smallestStake?: NumberLike
  currentLevel?: NumberLike
  nextLevel?: NumberLike
  nextLevelIn?: NumberLike
  tournmentRegPlayerCount?: NumberLike
  tournmentPrize?: NumberLike
  tournmentMaxEntries?: NumberLike
  tournmentDesc?: string
  addonAvailable?: unknown
  tournmentAddOnCount?: NumberLike
  rebuyAvailable?: unknown
  tournmentRebuyInCount?: NumberLike
  rebuyCount?: NumberLike
  lateRegAvailable?: boolean
  lateRegEndTime?: number
  reEntryTournament?: number
  tournmentName?: string
  activeTournamentPlayersCount?: NumberLike
  parentTournamentDetails?: unknown
  multiDay?: unknown
}
/** The response to "TournamentDetailsRequest". */
export type TournamentDetailsResponse = {
  action: 'TournamentDetailsResponse'
  details: TournamentDetails
  tournamentPlayerList?: TournamentPlayer[]
  tournamentPriceList?: { lable: string; value: NumberLike }[]
  tournamentWinnerList?: { rank: NumberLike; prize: NumberLike }[]
  tournamentTablesList?: TournamentTableRow[]
  dealMakingEnabled?: boolean
  parentTournamentDetails?: unknown
}

/** The response to "TournamentObserveTableRequest" and "TournamentJoinNowTableRequest": the table to open. */
export type ObservedTable = TableToOpen & { action: string; id: number; tableId?: number; tournamentId?: number }
