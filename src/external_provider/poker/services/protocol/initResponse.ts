import type { Num } from '#poker/core/num'
import type { ThemeFields } from '#poker/core/ThemeEngineObject'
import type { BoardFields, PotOrder, TimerFields, TournamentFields } from './hand'
import type { CustomBetChoice, CustomBetOptions } from './preferences'
import type { AvatarFields, SeatDetails, ShownCards } from './seats'
import type { NotesByName } from './talk'
import type { TournamentNotice } from './tournament'

/** The whole table as the receiver sees it; the answer to "InitRequest", once per connection. */
export type InitResponse = TournamentFields &
  TournamentNotice & {
    action: 'InitResponse'

    // The table
    roomId: number
    /** The lobby it belongs to: 1 cash, 2 tournament, 4 play money, 7 private. */
    gameType: number
    /** The receiver. */
    userId: Num
    initUniqueId: string
    /** 0 between hands. */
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
    straddleCheckBox: boolean
    anonymousTable: number
    playerType: number
    chatBlock: number
    isGeoRestrict: number
    addonButtonShow: boolean
    addon: boolean
    rebuyIn: boolean
    doubleRebuyIn: boolean
    autoAddonChecked: boolean
    autoRebuyChecked: boolean
    autoDoubleRebuyChecked: boolean

    // The picture
    spectators?: BoardFields & { details?: SeatDetails }
    /** Pots hold collected chips only. */
    potAmount: Num
    potBetOrder?: PotOrder
    potBetOrderRit?: PotOrder

    // The receiver
    playerCards: string
    playing: boolean
    playerInGame: boolean
    sitOut: boolean
    handStrength: string | null
    showCardDetails?: ShownCards | null
    availableExtraTime: number
    autoPostBB: number
    autoPostBBButtonClicked: boolean
    balance: Num
    minBuyIn: Num
    maxBuyIn: Num
    buyInChange: number
    antiBankingTime: number
    tableIndex?: number
    reservedTimer: number
    waitingList: boolean
    joinWaitList: boolean
    waitingListUserId?: number[]
    autoMuck: number
    /** The receiver's notes about others. */
    players?: NotesByName

    // His preferences
    themeEngineObject?: ThemeFields & AvatarFields
    customBet?: CustomBetChoice
    customBetOptions?: CustomBetOptions

    /** The running turn, with the seconds really left. */
    timerResponse?: TimerFields
  }
