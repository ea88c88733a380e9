import { toNumber, type NumberLike } from '#poker/core/toNumber'
import { createDefaultThemeEngineObject, type ThemeEngineObject } from '#poker/core/ThemeEngineObject'
import {
  createActionModel,
  createAdvanceModel,
  type ActionModel,
  type AdvanceModel,
  type OwnTurn,
  type RaiseModel,
} from './board/actionModels'
import type { BoardCardModel } from './board/cardModels'
import type { ChatHistoryModel, ChatMessageModel } from './board/chatModels'
import { createChipModel, type ChipModel } from './board/chipModel'
import type { PlayerModel, PlayerNotes } from './board/playerModel'
import type { BoardInfo, BuyInInfo, GameInfo, TableSetting } from './board/tableInfo'
import type { BreakTimer, RebuyTimer, TournamentMainInfo, TournamentMessageModel } from './board/tournamentModels'

/**
 * The client's state of one table. Message handlers and chip animations change this object in place, so never freeze or
 * clone it.
 */
export type BoardModel = {
  roomId: number
  /** For example "34", or "12T34" in a tournament. */
  boardId: string
  /** 1 cash, 2 tournament, 4 play money, 7 private. */
  lobbyId: number
  /** Always the same as `lobbyId`. It doesn't identify the game variant. */
  gameId: number
  anonymousTable: number
  spectatorTable: boolean
  isSelfTurnTimer: boolean
  /**
   * One entry per seat, including empty seats, in the server's order. When the player takes a seat, the list is rotated
   * so that this seat comes first.
   */
  players: PlayerModel[]
  boardInfo: BoardInfo
  buyInInfo: BuyInInfo
  boardCardsInfo: { boardCards: BoardCardModel[]; runItTwice: boolean; isWin: boolean }
  potData: ChipModel
  splitPotData: ChipModel[]
  handStrength: { show: boolean; handStrength: string }
  tourneyBreakTimer: BreakTimer
  autobbButton: { active: boolean; selected: boolean }
  waitingTable: { active: boolean; selected: boolean }
  playerWaitList: { totalWaitList: number; waitingListPosition: number }
  userActions: { actionModel: ActionModel; advanceModel: AdvanceModel }
  turn: OwnTurn
  raiseModel: RaiseModel
  sitoutJoinButton: boolean
  sitoutStatus: boolean
  enableSitOutInMenu: boolean
  addOnButton: boolean
  rebuyAddonTourney: { rebuy: boolean; addon: boolean }
  /** The player's rebuy offer, or an empty list after the offer has ended. */
  rebuyTimer?: RebuyTimer | []
  /** The signed-in player: `playerInGame` if seated, `isPlaying` if dealt in or just bought in. */
  playerStatus: { isPlaying: boolean; playerInGame: boolean }
  stateChange: { status: number }
  tournamentMainInfo: TournamentMainInfo
  chatDetails: ChatMessageModel
  chatHistoryDetails: ChatHistoryModel
  tableSettings: TableSetting[]
  /** The player's latest choices for the two rebuy settings, by the setting's title, until the server has responded. */
  pendingRebuySettings?: Record<string, boolean>
  /** Notes by user name. The object has no prototype, because a player may be called "constructor". */
  playerNotesDetails: Record<string, PlayerNotes>
  /**
   * Whether the current hand is shown without animations. This is the case in a tournament if only one player has a
   * seat or all are sitting out.
   */
  skipAnimations: boolean
  isAllInRespReceived: boolean
  isDealMaking: boolean
  playerType: number
  chatBlock: number
  geoRestriction: boolean
  themeEngineObject: ThemeEngineObject
  gameInfoResponse?: GameInfo
  seatAlreadyReserved: boolean
  inSufficientBalance: boolean
  showGeoRestrictionPopup: boolean
  serverMessage: { message: string; messageId: number }
  ipRestriction: boolean
  /** The id of the last hand whose pots were paid out. */
  paidHand?: number
  /** Notice of a break in a multi-day tournament, shown again when the table becomes visible. */
  message?: TournamentMessageModel
}

/** Returns the board of a table that is still loading or has lost its connection. */
export const createEmptyBoard = (): BoardModel => ({
  roomId: 0,
  boardId: '',
  lobbyId: 0,
  gameId: 0,
  anonymousTable: 0,
  spectatorTable: true,
  isSelfTurnTimer: false,
  players: [],
  boardInfo: {
    handId: '',
    boardName: '',
    maxPlayers: 0,
    playGroupId: 0,
    playerHandTime: 0,
    runItTwiceTable: 0,
    straddle: 0,
    smallBlind: 0,
    bigBlind: 0,
    miniGameName: '',
  },
  buyInInfo: {
    active: false,
    showPopUp: false,
    balance: 0,
    minBuyIn: 0,
    maxBuyIn: 0,
    antiBanking: false,
    showAntiBanking: false,
    antiBankingTime: 0,
    tableIndex: -1,
    tableName: '',
    blinds: '',
    ante: 0,
    smallBlind: 0,
    bigBlind: 0,
    roomId: '',
    timer: 0,
    totalTimer: 0,
  },
  boardCardsInfo: { boardCards: [], runItTwice: false, isWin: false },
  potData: createChipModel(),
  splitPotData: [],
  handStrength: { show: false, handStrength: '' },
  tourneyBreakTimer: { minutes: 0, seconds: 0, messageId: 0, showPopup: false },
  autobbButton: { active: false, selected: false },
  waitingTable: { active: false, selected: false },
  playerWaitList: { totalWaitList: 0, waitingListPosition: 0 },
  userActions: { actionModel: createActionModel(), advanceModel: createAdvanceModel() },
  turn: { key: '', hasActed: false },
  raiseModel: {
    scrollMinValue: 0,
    scrollMaxValue: 0,
    showRaiseBar: false,
    roundBetAmount: 0,
    ante: 0,
    customBet: { bets: [], step: 0 },
  },
  sitoutJoinButton: false,
  sitoutStatus: false,
  enableSitOutInMenu: false,
  addOnButton: false,
  rebuyAddonTourney: { rebuy: true, addon: false },
  playerStatus: { isPlaying: false, playerInGame: false },
  stateChange: { status: 0 },
  tournamentMainInfo: {
    type: '',
    limit: '',
    turnTime: '',
    timeBank: '',
    myPosition: '',
    currentBlind: '-/-',
    nextBlind: '-/-',
    placespaid: 0,
    prizePool: 0,
    highestStack: 0,
    averageStack: 0,
    lowestStack: 0,
    timerEndsin: 0,
    timerTournament: 0,
    tournmentStatus: 0,
    lateReg: 0,
    miniTournamentsInfo: { currentLevel: 0, nextLevel: 0 },
  },
  chatDetails: {
    roomId: 0,
    userName: '',
    userId: 0,
    message: '',
    avatar: '',
    messageId: 0,
    chatBubble: false,
    tableIndex: -1,
    createdDate: '',
  },
  chatHistoryDetails: { userId: 0, chatHistory: [], isDelete: false, isMute: false, isWarn: false },
  tableSettings: [],
  playerNotesDetails: Object.create(null) as Record<string, PlayerNotes>,
  skipAnimations: false,
  isAllInRespReceived: false,
  isDealMaking: false,
  playerType: 0,
  chatBlock: 0,
  geoRestriction: false,
  themeEngineObject: createDefaultThemeEngineObject(),
  seatAlreadyReserved: false,
  inSufficientBalance: false,
  showGeoRestrictionPopup: false,
  serverMessage: { message: '', messageId: 0 },
  ipRestriction: false,
})

/** Whether the table's snapshot has arrived. Before that, the board has no seats. */
export const hasSnapshot = (board: BoardModel) => board.players.length > 0

/** Returns the index in `players` of the seat with the server's seat number `tableIndex`, or -1. */
export function findSeatIndex({ players }: BoardModel, tableIndex: NumberLike | undefined) {
  const seatNumber = toNumber(tableIndex, -1)
  return players.findIndex((player) => player.tableIndex === seatNumber)
}

export const findSeatByNumber = (board: BoardModel, tableIndex: NumberLike | undefined) =>
  board.players[findSeatIndex(board, tableIndex)]

export function findSeatOfPlayer({ players }: BoardModel, userId: NumberLike) {
  const playerId = toNumber(userId, -1)
  return players.find((player) => player.userId === playerId)
}
