import type { PlayerCardState } from '#poker/core/PokerEnums'
import {
  ChipAction,
  ChipState,
  DealerRoundType,
  MoveAnimationType,
  type WinningRoundType,
} from '#poker/core/TableEnums'
import { defaultThemeEngineObject, type ThemeEngineObject } from '#poker/core/ThemeEngineObject'
import type { PresetBet } from '#poker/services/protocol/hand'

/** Chips in front of a seat, in the main pot or in a side pot. */
export type ChipModel = {
  chipValue: number
  chipState: ChipState
  chipAction: ChipAction
  dealerRound: DealerRoundType
  moveAnimationType: MoveAnimationType
  /** Milliseconds before the chips begin to move. */
  delay: number
  /** The seat index to which a won pot goes; -1 none. */
  winningIndex: number
  isRit: boolean
}

export type SeatModel = {
  isSeatTaken: boolean
  /** Offered to the own player. */
  isTakeSeat: boolean
  /** Drawn as "Empty", without an offer. */
  isEmpty: boolean
  isReserved: boolean
  isDisableSeat: boolean
  isLoggedInUser: boolean
  isDealer: boolean
  isSmallBlind: boolean
  isBigBlind: boolean
  isFolded: boolean
  isSitOut: boolean
  isWaitingBB: boolean
  move: boolean
}

/** A seat's turn in seconds; everything 0 while no turn runs there. */
export type TimerModel = {
  totalTimerValue: number
  timeCounter: number
  /** When the turn began, in milliseconds since the epoch: a table that comes to the front counts from it. */
  timeCounterStarted?: number
  extraTime: boolean
  disconnectTimer: boolean
  rebuyTimer: boolean
  /** The own time bank. */
  reminingExtraTime: number
  timerInitiator?: number
  tableIndex?: number
}

export type HoleCard = { card: string; delayDisplay: number; resetDisplay: number }
export type PlayerCardModel = {
  cards: HoleCard[]
  winCards: string[]
  winCardsRit: string[]
  cardStatus: PlayerCardState
}

/** On the own seat the positions he chose to show; after a showdown "1" for each shown card of the others. */
export type ShowCardInfo = { userId: number; enabledCardIndexes: (number | string)[] }

export type WinningModel = {
  seatIndex: number
  show: boolean
  isRit: boolean
  runItTwice: boolean
  winningAmount: number
  roundType: WinningRoundType
  winningUserId: number
}
export type WinningHandStrength = { show: boolean; handStrength: string; isRit: boolean; runItTwice: boolean }
export type NetWinningModel = { show: boolean; amount: number; isRit: boolean; runItTwice: boolean }

export type PlayerNotes = { name: string; info: { name: string; color: string; message: string } }

/** One seat of the table, taken or not. */
export type PlayerModel = {
  /** 0 on an empty seat. */
  userId: number
  userName: string
  /** The server's seat number; the place in `players` is the seat index. */
  tableIndex: number
  /** The stack. */
  tempBetBalance: number
  avatar: string
  status: number
  seatModel: SeatModel
  chipModel: ChipModel
  timerModel: TimerModel
  playerCardModel: PlayerCardModel
  showCardInfo: ShowCardInfo
  winning: WinningModel[]
  winningHandStrenth: WinningHandStrength[]
  netWinningModel: NetWinningModel[]
  bountyAmount: number
  playerNotes: PlayerNotes
}

export type BoardCardModel = {
  boardCard: string
  /** 1 to 5 the first board, 6 to 10 the second. */
  cardIndex: number
  showCard: boolean
  /** New on this street, so it is dealt. */
  animateCard: boolean
  isRit: boolean
  winBoardsCards: string[]
  winBoardsCardsRit: string[]
  dealerRound: DealerRoundType
  showCardSize: number
  isRabbit: boolean
  showRabbitResult: boolean
  disable: boolean
}

/** The own buttons while it is his turn. */
export type ActionModel = {
  show: boolean
  fold: boolean
  call: boolean
  check: boolean
  raise: boolean
  allIn: boolean
  callAmount: number
  /** The one possible raise, else 0. */
  raiseAmount: number
}

/** The own boxes while another player acts. */
export type AdvanceModel = {
  show: boolean
  fold: boolean
  checkOrFold: boolean
  check: boolean
  call: boolean
  callAny: boolean
  foldToAny: boolean
  callAmount: number
  /** The ticked box as the server repeats it: 0 none, 3 Check, 4 Fold and Chk/Fold, 5 Call, 6 Call Any and Fold To Any. */
  advancedSelection: number
}

export type RaiseModel = {
  scrollMinValue: number
  scrollMaxValue: number
  showRaiseBar: boolean
  roundBetAmount: number
  ante: number
  customBet: { bets: PresetBet[]; step: number }
}

export type ChatMessageModel = {
  roomId: number
  userName: string
  userId: number | string
  message: string
  avatar: string
  messageId: number | string
  chatBubble?: boolean
  tableIndex?: number
  createdDate: string
}
export type ChatHistoryModel = {
  userId: number | string
  /** Oldest first. */
  chatHistory: ChatMessageModel[]
  isDelete: boolean
  isMute: boolean
  isWarn: boolean
}

export type BreakTimer = { minutes: number; seconds: number; messageId: number; showPopup: boolean }

/** The offer to buy back into a tournament. */
export type RebuyTimer = {
  roomId: number
  totalTimerValue: number
  timeCounter: number
  rebuyBuyInAmount: string
  doubleRebuyAmount: string
  rebuyButton: boolean
  doubleRebuyButton: boolean
  bountyAmount: string
  bountyTournament: boolean
  showPopup: boolean
  balance: number | string
}

export type TournamentMessageModel = {
  roomId: number | string
  tournamentId: number | string
  message: string | number
  messageId: number
  tourneyBreakTimer: BreakTimer
  remainingSeconds: number
  autoClose: boolean
  prizeAmount: number | string
  prizeType: number
  parentTourneyName: string
  rank: number | string
  showPopUp: boolean
  blinds: string
  showResult: boolean
  showWinning: boolean
  prizeWon?: boolean
}

export type TournamentMainInfo = {
  type: string
  limit: string
  turnTime: number | string
  timeBank: number | string
  myPosition: number | string
  /** "<small>/<big>", or "-/-". */
  currentBlind: string
  nextBlind: string
  placespaid: number
  prizePool: string | number
  highestStack: number
  averageStack: number
  lowestStack: number
  timerEndsin: number
  timerTournament: number
  tournmentStatus: number | undefined
  lateReg: number | string
  miniTournamentsInfo: { currentLevel: number; nextLevel: number }
}

export type BuyInInfo = {
  active: boolean
  showPopUp: boolean
  balance: number
  minBuyIn: number
  maxBuyIn: number
  antiBanking: boolean
  showAntiBanking: boolean
  antiBankingTime: number
  /** The reserved seat's server number; -1 none. */
  tableIndex: number
  tableName: string
  blinds: string
  ante: number
  smallBlind: number
  bigBlind: number
  roomId: number | string
  /** Seconds left and seconds in all to buy in. */
  timer: number
  totalTimer: number
}

export type BoardInfo = {
  handId: string
  boardName: string
  maxPlayers: number
  /** The hand being played; 0 between hands. */
  playGroupId: number
  playerHandTime: number
  runItTwiceTable: number
  straddle: number | string
  smallBlind: number
  bigBlind: number
  miniGameName: string
}

/** A row of the table's settings drawer. */
export type TableSetting = {
  id: number
  title: string
  active: boolean | number
  /** Listed. */
  status: boolean
  enabled: boolean
}

export type GameInfo = {
  tableName: string
  gameType: string
  turnTime: number
  extraTime: number
  antiBanking: number
  tableStake: string
}

/** The own turn that runs, or ran last. The same object is the same turn, with its time bank. */
export type OwnTurn = {
  /** Hand and betting round. */
  street: string
  /** The player has acted; the server's word is awaited. */
  isAnswered: boolean
}

/**
 * Everything the client knows of one table. There is one record per table; the messages change it in place, and so do
 * chip and card views, so it is never frozen or cloned on the way out.
 */
export type BoardModel = {
  roomId: number
  /** The table's key: "34", or "12T34" at a tournament. */
  boardId: string
  /** 1 cash, 2 tournament, 4 play money, 7 private. */
  lobbyId: number
  /** The lobby again, not the variant. */
  gameId: number
  anonymousTable: number
  spectatorTable: boolean
  isSelfTurnTimer: boolean
  /** One entry a seat, empty ones too, in the server's order but turned so that the own seat comes first. */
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
  /** An empty list once the offer is over. */
  rebuyTimer?: RebuyTimer | []
  playerStatus: { isPlaying: boolean; playerInGame: boolean }
  stateChange: { status: number }
  tournamentMainInfo: TournamentMainInfo
  chatDetails: ChatMessageModel
  chatHistoryDetails: ChatHistoryModel
  tableSettings: TableSetting[]
  /** By user name, without prototype: a player may be called "constructor". */
  playerNotesDetails: Record<string, PlayerNotes>
  /** A hand that is drawn as it stands, without dealing. */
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
  /** The hand whose pots were paid last. */
  paidHand?: number
  /** A break of a tournament of several days, shown again when the table comes to the front. */
  message?: TournamentMessageModel
}

export const freshChips = (chipValue = 0): ChipModel => ({
  chipValue,
  chipState: ChipState.INIT,
  chipAction: ChipAction.NONE,
  dealerRound: DealerRoundType.PRE_FLOP,
  moveAnimationType: MoveAnimationType.TOP,
  delay: 0,
  winningIndex: -1,
  isRit: false,
})

/** Bets that have been collected: they belong to the pot, though they may still be seen moving there. */
export const isCollected = ({ chipState }: ChipModel) =>
  chipState === ChipState.ROUND || chipState === ChipState.WINNING

export const freshTimer = (): TimerModel => ({
  totalTimerValue: 0,
  timeCounter: 0,
  extraTime: false,
  disconnectTimer: false,
  rebuyTimer: false,
  reminingExtraTime: 0,
})

export const noActions = (): ActionModel => ({
  show: false,
  fold: false,
  call: false,
  check: false,
  raise: false,
  allIn: false,
  callAmount: 0,
  raiseAmount: 0,
})

export const noAdvance = (): AdvanceModel => ({
  show: false,
  fold: false,
  checkOrFold: false,
  check: false,
  call: false,
  callAny: false,
  foldToAny: false,
  callAmount: 0,
  advancedSelection: 0,
})

/** A table of which nothing is known: before its first picture, and again once the connection is lost. */
export const emptyBoard = (): BoardModel => ({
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
  potData: freshChips(),
  splitPotData: [],
  handStrength: { show: false, handStrength: '' },
  tourneyBreakTimer: { minutes: 0, seconds: 0, messageId: 0, showPopup: false },
  autobbButton: { active: false, selected: false },
  waitingTable: { active: false, selected: false },
  playerWaitList: { totalWaitList: 0, waitingListPosition: 0 },
  userActions: { actionModel: noActions(), advanceModel: noAdvance() },
  turn: { street: '', isAnswered: false },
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
  themeEngineObject: defaultThemeEngineObject(),
  seatAlreadyReserved: false,
  inSufficientBalance: false,
  showGeoRestrictionPopup: false,
  serverMessage: { message: '', messageId: 0 },
  ipRestriction: false,
})

/** Whether the table's first picture has come; everything before that finds no seats. */
export const isFilled = (board: BoardModel) => board.players.length > 0

/** The seat with this server number. */
export const seatOf = (board: BoardModel, tableIndex: number) =>
  board.players.find((player) => player.tableIndex === tableIndex)
