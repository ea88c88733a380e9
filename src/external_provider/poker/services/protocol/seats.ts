import type { HoleCardPosition } from '#poker/core/pokerVariants'
import type { NumberLike } from '#poker/core/toNumber'

export type AvatarFields = { avatarNumber?: NumberLike | null; avatarImage?: string | null }

/** Which of their hole cards a player shows: 1 for each shown card. */
export type ShownCards = Partial<Record<`card${HoleCardPosition}`, number>>
/** The same in "ShowCardRequest" and "ShowCardResponse". */
export type ShowCardFields = Record<`showCardNo${HoleCardPosition}`, number>

/** An occupied or reserved seat. */
export type SeatRecord = AvatarFields & {
  /** The server's seat number, which doesn't depend on where the client draws the seat. */
  tableIndex: NumberLike
  userId: NumberLike
  userName: string
  /** The player's stack, without the chips already bet. */
  tempBetBalance: NumberLike
  /** Chips in front of the seat. */
  betAmount?: NumberLike
  /** Hole cards, such as "spade_14,heart_11". "back_card" for each hidden card, "" if the player wasn't dealt in. */
  playersCards: string
  d: boolean
  sb: boolean
  bb: boolean
  userFold: boolean
  isSitOut: boolean
  isReserved: boolean
  /** 1 waiting for the big blind, 2 disconnected, otherwise 0. */
  status: number
  /** FOLDACTION, CALLACTION, BETACTION, RAISEDACTION, CHECKACTION, ALLINACTION or ""; only in "InitResponse". */
  lastAction?: string | null
}

/** Seats in a message. The keys are consecutive numbers ("0", "1", ...), not seat numbers. */
export type SeatDetails = Record<string, SeatRecord>

/** Extra fields of a player who sits down or is back in the game. */
type SeatedPlayerFields = {
  availableExtraTime?: number
  autoPostBB?: number
  autoPostBBButtonClicked?: boolean
  showCardDetails?: ShownCards | null
}

export type JoinFields = SeatRecord & SeatedPlayerFields

/** The response to the player's buy-in. */
export type JoinTableResponse = Partial<JoinFields> & {
  action: 'JoinTableResponse'
  tableIndex: NumberLike
  userId: NumberLike
  errorCode: number
  errorMessage: string
}

/** A player has sat down or has a new stack. This can also be the receiving player. */
export type UserJoinActionResponse = JoinFields & { action: 'UserJoinActionResponse'; errorCode?: number }

export type SeatAction = 'reservedaction' | 'reservedcancelaction' | 'reservedtimeraction' | 'sitaction' | 'backaction'

/**
 * A seat was reserved, its reservation is counting down or has ended, or a player is sitting out or back in the game.
 */
export type UserSeatActionResponse = Partial<JoinFields> & {
  action: 'UserSeatActionResponse'
  actionPerformed: SeatAction
  tableIndex: NumberLike
  userId: NumberLike
  /** 0 success, 101 and 125 balance too low, 102 seat taken, 104 see `message`, 109 location not allowed. */
  header?: number
  message?: string
  /** Seconds left to buy in. */
  reservedTimer?: number
  balance?: NumberLike
  minBuyIn?: NumberLike
  maxBuyIn?: NumberLike
  antiBanking?: number
  antiBankingTime?: number
  sitOutNextHand?: number
}

export type UserStandActionResponse = {
  action: 'UserStandActionResponse'
  userId: NumberLike
  tableIndex: NumberLike
  status: number
  playerInGame: boolean
  /**
   * Set when a player at a cash table has lost all chips. 1: the player can buy in again. 2: their balance is below the
   * minimum buy-in. Otherwise 0.
   */
  eligibileToPlay: number
}

export type SitOutResponse = { action: 'SitOutResponse'; userId: NumberLike; tableIndex: NumberLike; sitOut: boolean }

/**
 * A player's status has changed. `status`: 2 disconnected, 0 reconnected, 1 reconnected and waiting for the big blind,
 * 3 set to sitting out by the server.
 */
export type StateChangeResponse = {
  action: 'StateChangeResponse'
  userId: NumberLike
  tableIndex: NumberLike
  status: number
}

export type WaitingListResponse = {
  action: 'WaitingListResponse'
  waitingListButton: boolean
  joinWaitListButton: boolean
  waitingListUserId: number[]
}

/** Offers a free seat to a player on the waiting list. */
export type ReservedAutoResponse = { action: 'ReservedAutoResponse'; userId: NumberLike; tableIndex: NumberLike }

export type WaitBBStateResponse = {
  action: 'WaitBBStateResponse'
  userId: NumberLike
  tableIndex: NumberLike
  status: number
}

export type AvatarResponse = AvatarFields & { action: 'AvatarResponse'; userId: NumberLike; tableIndex: NumberLike }

export type IpBlockResponse = { action: 'IpBlockResponse'; userId: NumberLike }
