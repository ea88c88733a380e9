import type { Num } from '#poker/core/num'

export type AvatarFields = { avatarNumber?: Num | null; avatarImage?: string | null }

/** Card positions 1 to 6; 1 means that the player shows that card. */
export type ShownCards = Partial<Record<`card${1 | 2 | 3 | 4 | 5 | 6}`, number>>

/** A taken seat, as every message carries it. */
export type SeatRecord = AvatarFields & {
  /** The server's seat number. */
  tableIndex: Num
  userId: Num
  userName: string
  /** The stack behind the bet. */
  tempBetBalance: Num
  /** Chips in front of the seat. */
  betAmount?: Num
  /** "spade_14,heart_11"; as many "back_card" for hidden hands, "" when not dealt in. */
  playersCards: string
  d: boolean
  sb: boolean
  bb: boolean
  userFold: boolean
  isSitOut: boolean
  isReserved: boolean
  /** 0 playing, 1 waiting for the big blind, 2 disconnected. */
  status: number
  /** FOLDACTION, CALLACTION, BETACTION, RAISEDACTION, CHECKACTION, ALLINACTION or ""; only in "InitResponse". */
  lastAction?: string | null
}

/** The seated players by a running number, "0", "1", ... */
export type SeatDetails = Record<string, SeatRecord>

/** What the own player adds to his seat record when he sits down. */
type OwnSeatFields = {
  availableExtraTime?: number
  autoPostBB?: number
  autoPostBBButtonClicked?: boolean
  showCardDetails?: ShownCards | null
}

export type JoinFields = SeatRecord & OwnSeatFields

/** The answer to the own buy-in. */
export type JoinTableResponse = Partial<JoinFields> & {
  action: 'JoinTableResponse'
  tableIndex: Num
  userId: Num
  errorCode: number
  errorMessage: string
}

/** Somebody else has sat down. */
export type UserJoinActionResponse = JoinFields & { action: 'UserJoinActionResponse'; errorCode?: number }

export type SeatAction = 'reservedaction' | 'reservedcancelaction' | 'reservedtimeraction' | 'sitaction' | 'backaction'

/** Everything between an empty seat and a player with chips. */
export type UserSeatActionResponse = Partial<JoinFields> & {
  action: 'UserSeatActionResponse'
  actionPerformed: SeatAction
  tableIndex: Num
  userId: Num
  /** 0 done; 101 and 125 balance too low, 102 taken, 104 see `message`, 109 location. */
  header?: number
  message?: string
  /** Seconds left to buy in. */
  reservedTimer?: number
  balance?: Num
  minBuyIn?: Num
  maxBuyIn?: Num
  antiBanking?: number
  antiBankingTime?: number
  sitOutNextHand?: number
}

export type UserStandActionResponse = {
  action: 'UserStandActionResponse'
  userId: Num
  tableIndex: Num
  status: number
  playerInGame: boolean
  /** 0 he left, 1 he may buy in again, 2 his balance is below the minimum. */
  eligibileToPlay: number
}

export type SitOutResponse = { action: 'SitOutResponse'; userId: Num; tableIndex: Num; sitOut: boolean }

/** A player's connection: 2 lost, 0 back; 3 he was sat out. */
export type StateChangeResponse = { action: 'StateChangeResponse'; userId: Num; tableIndex: Num; status: number }

export type WaitingListResponse = {
  action: 'WaitingListResponse'
  waitingListButton: boolean
  joinWaitListButton: boolean
  waitingListUserId: number[]
}

/** A seat has come free for the first one waiting. */
export type ReservedAutoResponse = { action: 'ReservedAutoResponse'; userId: Num; tableIndex: Num }

export type WaitBBStateResponse = { action: 'WaitBBStateResponse'; userId: Num; tableIndex: Num; status: number }

export type AvatarResponse = AvatarFields & { action: 'AvatarResponse'; userId: Num; tableIndex: Num }

export type IpBlockResponse = { action: 'IpBlockResponse'; userId: Num }
