import type { NumberLike } from '#poker/core/toNumber'
import type { ThemeFields } from '#poker/core/ThemeEngineObject'
import type { BoardFields, PotOrder, TimerFields, TournamentFields } from './hand'
import type { CustomBetChoice, CustomBetOptions } from './preferences'
import type { AvatarFields, SeatDetails, ShownCards } from './seats'
import type { NotesByName } from './talk'
import type { TournamentNotice } from './tournament'

/** The table as the receiving player sees it. The client requests this snapshot with "InitRequest". */
export type InitResponse = TournamentFields &
  TournamentNotice & {
    action: 'InitResponse'

    // The table
    roomId: number
    /** The table's lobby: 1 cash, 2 tournament, 4 play money, 7 private. */
    gameType: number
    initUniqueId: string
    /** Id of the current hand, or 0 between hands. */
    playGroupId: number
    status: number
    maxPlayers: number
    tournamentName: string
    tournamentLevelName?: string
    miniGameName: string
    smallBlind: number
    bigBlind: number
    ante: number
    playerHandTime: number
    extraTime: number
    runItTwiceTable: number
    isStraddle: number
    anonymousTable: number
    isGeoRestrict: number

    // Seats, board and pots
    spectators?: BoardFields & { details?: SeatDetails }
    /** Total of all bets in this hand. The pots below contain only the bets that were already collected. */
    potAmount: NumberLike
    potBetOrder?: PotOrder
    potBetOrderRit?: PotOrder

    // The receiving player
    userId: NumberLike
    playerType: number
    chatBlock: number
    playerCards: string
    playing: boolean
    playerInGame: boolean
    sitOut: boolean
    handStrength: string | null
    showCardDetails?: ShownCards | null
    availableExtraTime: number
    autoPostBB: number
    autoPostBBButtonClicked: boolean
    balance: NumberLike
    minBuyIn: NumberLike
    maxBuyIn: NumberLike
    buyInChange: number
    antiBankingTime: number
    tableIndex?: number
    reservedTimer: number
    waitingList: boolean
    joinWaitList: boolean
    waitingListUserId?: number[]
    autoMuck: number
    straddleCheckBox: boolean
    addonButtonShow: boolean
    addon: boolean
    rebuyIn: boolean
    doubleRebuyIn: boolean
    autoAddonChecked: boolean
    autoRebuyChecked: boolean
    autoDoubleRebuyChecked: boolean
    /** The receiving player's notes about other players. */
    players?: NotesByName

    // The player's preferences
    themeEngineObject?: ThemeFields & AvatarFields
    customBet?: CustomBetChoice
    customBetOptions?: CustomBetOptions

    /** The current turn, with its remaining seconds. */
    timerResponse?: TimerFields
  }
