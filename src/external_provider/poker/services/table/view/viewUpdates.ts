import { num, type Num } from '#poker/core/num'
import { BoardUpdate, MainPotType, PlayerCardState, SplitType } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { SocketActions } from '#poker/core/SocketActions'
import { StaticKey } from '#poker/core/StaticKey'
import { PlayerPatchStatus, WinningState } from '#poker/core/TableEnums'
import type { BoardModel } from '../boardModel'
import { isOwn } from '../self'
import type { TableSession } from '../session'
import { SoundType } from '../SoundManager'
import type { BoardCardEvents } from './BoardCardEvents'
import {
  everybody,
  hasBet,
  hasNetResult,
  hasWonPot,
  isSeated,
  patchAt,
  resetTimers,
  seatEvents,
  stopTimers,
  tellDetails,
  tellSeats,
  tellSelfSeat,
  tellTimers,
} from './seatEvents'
import { playAtTable } from './tableSound'

/** The player and the server's seat number that a change is about. */
export type Subject = { userId?: Num; tableIndex?: Num; errorCode?: number }

/** What an update uses of the dispatcher that runs it. */
export type Dispatcher = {
  readonly gameDataService: TableSession
  readonly boardCards: BoardCardEvents
  updatePlayersCards(board: BoardModel, all: boolean, cardState: PlayerCardState): void
  updateBoard(board: BoardModel, kind: BoardUpdate): void
  hideLoader(): void
  dispose(): void
}

type Step = (view: Dispatcher, board: BoardModel, subject: Subject) => void
/** `behind` runs in place of `inFront` while another table is in front, `always` after either. */
type ViewUpdate = { inFront?: Step; behind?: Step; always?: Step }

/** Where the subject sits in the list; -1 nowhere. */
const placeOf = ({ players }: BoardModel, { tableIndex }: Subject) =>
  players.findIndex((player) => player.tableIndex === num(tableIndex, -1))

const tellSubjectDetails: Step = ({ gameDataService: table }, board, subject) =>
  tellDetails(table, board, placeOf(board, subject))

function tellSubjectSeat({ gameDataService: table }: Dispatcher, board: BoardModel, subject: Subject) {
  tellSelfSeat(table, board)
  seatEvents.seat.tellOne(table, board, placeOf(board, subject))
}

const tellHandStrength = ({ gameDataService: table }: Dispatcher, { handStrength }: BoardModel) =>
  table.emit(PokerEventNames.HAND_STRENGTH_UPDATE, handStrength)

const tellMainPot = ({ gameDataService: table }: Dispatcher, { potData }: BoardModel, type: MainPotType) =>
  table.emit(PokerEventNames.MAIN_POT_UPDATE, potData, type)

const tellSidePots = ({ gameDataService: table }: Dispatcher, { splitPotData }: BoardModel, type: SplitType) =>
  table.emit(PokerEventNames.SPLIT_POT_UPDATE, splitPotData, type)

const tellBoardDetails = ({ gameDataService: table }: Dispatcher, { boardInfo, buyInInfo }: BoardModel) =>
  table.emit(PokerEventNames.BOARD_DETAILS_UPDATE, boardInfo, buyInInfo)

const tellLevels: Step = ({ gameDataService: table }, { lobbyId, tournamentMainInfo }) => {
  if (lobbyId !== StaticKey.LOBBY_TOURNAMENT_ID) return
  table.emit(PokerEventNames.UPDATE_MINI_TOURNAMENT_DETAILS, tournamentMainInfo.miniTournamentsInfo)
}

const tellPatch = ({ gameDataService: table }: Dispatcher, place: number, status: PlayerPatchStatus) => {
  if (place < 0) return
  const show = status !== PlayerPatchStatus.RESET
  table.emit(patchAt(place), status, show, !show)
}

function dealHands(view: Dispatcher, board: BoardModel, cards: PlayerCardState, pot: MainPotType) {
  const table = view.gameDataService
  tellSeats(table, board, isSeated)
  seatEvents.chips.tellAll(table, board, hasBet, 0)
  seatEvents.cards.tellAll(table, board, isSeated, board.skipAnimations ? PlayerCardState.INIT : cards)
  tellMainPot(view, board, board.skipAnimations ? MainPotType.INIT : pot)
  tellBoardDetails(view, board)
}

/** The bets in front of the seats move to the pot together. */
function sweepBets({ gameDataService: table }: Dispatcher, board: BoardModel) {
  seatEvents.chips.tellAll(table, board, hasBet, board.players.filter(hasBet).length)
}

function hearSweep({ players }: BoardModel) {
  if (players.some(hasBet)) playAtTable(SoundType.POT_CHIP)
}

/** Nobody saw the bets move; they must not lie there when the table is drawn again. */
const dropBets: Step = (_view, { players }) => {
  for (const { chipModel } of players) chipModel.chipValue = 0
}

const dispose: Step = (view) => view.dispose()

/**
 * What each change means for the widgets, in the order in which they are told. Whatever has no row is heard only by
 * those who follow the whole board.
 */
export const viewUpdates: Record<string, ViewUpdate | undefined> = {
  // The whole table
  [SocketActions.INIT_RESPONSE]: {
    always(view, board, subject) {
      view.dispose()
      view.updateBoard(board, BoardUpdate.INIT)
      view.hideLoader()
      tellLevels(view, board, subject)
    },
  },
  [SocketActions.SHUFFLE_SEATS]: {
    always(view, board) {
      view.updateBoard(board, BoardUpdate.INIT)
      if (!StaticKey.IS_DESKTOP_BROWSER) view.hideLoader()
    },
  },
  [SocketActions.TABLE_SHIFTING]: { always: (view, board) => view.updateBoard(board, BoardUpdate.RESET) },
  [SocketActions.EXIT_TABLE_RESPONSE]: { always: dispose },

  // A hand begins
  [SocketActions.SPECTATOR_RESPONSE]: {
    inFront(view, board) {
      if (!board.skipAnimations) playAtTable(SoundType.PLAYER_CARD_DEAL)
      dealHands(view, board, PlayerCardState.SPECTATOR, MainPotType.SPECTATOR)
    },
    always: tellLevels,
  },
  [SocketActions.START_GAME_RESPONSE]: {
    inFront(view, board, subject) {
      dealHands(view, board, PlayerCardState.START_GAME, MainPotType.STARTGAME)
      tellLevels(view, board, subject)
    },
    always: dispose,
  },

  // Seats
  [SocketActions.USER_SEAT_ACTION_RESPONSE]: {
    inFront(view, board, subject) {
      if (isOwn(subject.userId) && board.seatAlreadyReserved)
        for (const { seatModel } of board.players) seatModel.isDisableSeat = false
      tellSubjectSeat(view, board, subject)
    },
  },
  [SocketActions.USER_JOIN_ACTION_RESPONSE]: {
    inFront(view, board) {
      tellSeats(view.gameDataService, board, isSeated)
      seatEvents.chips.tellAll(view.gameDataService, board, hasBet, 0)
      tellBoardDetails(view, board)
    },
  },
  [SocketActions.JOIN_TABLE_RESPONSE]: {
    inFront({ gameDataService: table }, board, { userId, errorCode }) {
      // The own join turns the table, so every place holds another seat.
      const isSelf = isOwn(userId)
      tellSeats(table, board, isSelf ? everybody : isSeated)
      if (errorCode !== 0) return
      seatEvents.chips.tellAll(table, board, isSelf ? everybody : hasBet, 0)
      seatEvents.cards.tellAll(table, board, everybody, PlayerCardState.JOIN_TABLE)
      tellTimers(table, board)
    },
  },
  [SocketActions.USER_STAND_ACTION_RESPONSE]: {
    inFront(view, board, subject) {
      const table = view.gameDataService
      const place = placeOf(board, subject)
      resetTimers(table, board)
      if (isOwn(subject.userId)) tellSeats(table, board, everybody)
      else tellSubjectSeat(view, board, subject)
      seatEvents.cards.tellOne(table, board, place, PlayerCardState.USER_STAND)
      seatEvents.chips.tellAll(table, board, everybody, 0)
      seatEvents.winning.tellOne(table, board, place, false)
      tellHandStrength(view, board)
      seatEvents.handName.tellAll(table, board, everybody)
      tellPatch(view, place, PlayerPatchStatus.RESET)
    },
  },
  [SocketActions.SITOUT_RESPONSE]: { inFront: tellSubjectDetails },
  [SocketActions.WAIT_BB_STATE_RESPONSE]: { inFront: tellSubjectDetails },
  [SocketActions.AVATAR_UPDATE_RESPONSE]: { inFront: tellSubjectDetails },
  [SocketActions.ADDON_RESPONSE]: { inFront: tellSubjectSeat },
  [SocketActions.PLAYER_NOTES_RESPONSE]: {
    inFront: ({ gameDataService: table }, board) => tellSeats(table, board, isSeated),
  },
  [SocketActions.STATE_CHANGE_RESPONSE]: {
    inFront(view, board, subject) {
      const isLost = board.stateChange.status === PlayerPatchStatus.DISCONNECTION
      tellPatch(view, placeOf(board, subject), isLost ? PlayerPatchStatus.DISCONNECTION : PlayerPatchStatus.RESET)
      tellSubjectDetails(view, board, subject)
    },
  },

  // Turns
  [SocketActions.TIMER_RESPONSE]: {
    inFront(view, board, subject) {
      tellHandStrength(view, board)
      tellSubjectDetails(view, board, subject)
      tellTimers(view.gameDataService, board)
    },
  },
  [SocketActions.CURRENT_PLAYER_TIMER_RESPONSE]: {
    inFront: ({ gameDataService: table }, board) => tellTimers(table, board),
  },
  [SocketActions.USER_BUTTON_ACTION_RESPONSE]: {
    inFront(view, board, subject) {
      if (board.skipAnimations) return
      const table = view.gameDataService
      const place = placeOf(board, subject)
      seatEvents.chips.tellOne(table, board, place)
      tellDetails(table, board, place)
      seatEvents.lastAction.tellOne(table, board, place)
      tellTimers(table, board)
      tellMainPot(view, board, MainPotType.USERACTION)
      if (board.players[place]?.seatModel.isFolded)
        seatEvents.cards.tellOne(table, board, place, PlayerCardState.USER_BUTTON_ACTION)
    },
  },

  // Streets and the end of a hand
  [SocketActions.ROUND_RESPONSE]: {
    inFront(view, board) {
      const table = view.gameDataService
      hearSweep(board)
      view.boardCards.deal(board.boardCardsInfo)
      sweepBets(view, board)
      seatEvents.lastAction.tellAll(table, board, everybody)
      resetTimers(table, board)
      tellMainPot(view, board, MainPotType.ROUND)
      tellSidePots(view, board, SplitType.ROUND)
    },
    behind: dropBets,
  },
  [SocketActions.FLIP_CARD_RESPONSE]: {
    inFront(view, board) {
      view.updatePlayersCards(board, true, PlayerCardState.WINNER)
      tellHandStrength(view, board)
    },
  },
  [SocketActions.WINNER_RESPONSE]: {
    inFront(view, board) {
      const table = view.gameDataService
      hearSweep(board)
      sweepBets(view, board)
      seatEvents.cards.tellAll(table, board, everybody, PlayerCardState.WINNER)
      view.boardCards.showWinners(board.boardCardsInfo)
      seatEvents.lastAction.tellAll(table, board, everybody)
      seatEvents.handName.tellAll(table, board, hasWonPot)
      tellMainPot(view, board, MainPotType.WINNING)
      tellSidePots(view, board, SplitType.WINNING)
      tellHandStrength(view, board)
      stopTimers(table, board)
      seatEvents.winning.tellAll(table, board, everybody, WinningState.WINNING)
      seatEvents.netWinning.tellAll(table, board, hasNetResult)
      seatEvents.bounty.tellAll(table, board, everybody)
    },
    behind: dropBets,
  },
  [SocketActions.RESET_RESPONSE]: {
    inFront(view, board) {
      const table = view.gameDataService
      tellHandStrength(view, board)
      seatEvents.handName.tellAll(table, board, everybody)
      resetTimers(table, board)
      seatEvents.winning.tellAll(table, board, everybody, WinningState.RESET)
      seatEvents.netWinning.tellAll(table, board, everybody)
      seatEvents.bounty.tellAll(table, board, everybody)
      seatEvents.lastAction.tellAll(table, board, everybody)
      tellSeats(table, board, isSeated)
      seatEvents.chips.tellAll(table, board, everybody, 0)
      seatEvents.cards.tellAll(table, board, everybody, PlayerCardState.RESET)
      tellMainPot(view, board, MainPotType.RESET)
      tellSidePots(view, board, SplitType.RESET)
      tellBoardDetails(view, board)
      view.boardCards.clear()
    },
    always: dispose,
  },
  [SocketActions.STOP_ROUND_RESPONSE]: {
    inFront(view, board) {
      const table = view.gameDataService
      resetTimers(table, board)
      tellHandStrength(view, board)
      seatEvents.netWinning.tellAll(table, board, everybody)
      seatEvents.bounty.tellAll(table, board, everybody)
      seatEvents.winning.tellAll(table, board, everybody, WinningState.RESET)
      tellSeats(table, board, isSeated)
      seatEvents.chips.tellAll(table, board, everybody, 0)
      seatEvents.cards.tellAll(table, board, everybody, PlayerCardState.RESET)
      seatEvents.handName.tellAll(table, board, everybody)
      tellMainPot(view, board, MainPotType.RESET)
      tellSidePots(view, board, SplitType.RESET)
      view.boardCards.clear()
    },
    always: dispose,
  },
  [SocketActions.NEXT_ROUND_RESPONSE]: {
    inFront(view, board) {
      const table = view.gameDataService
      resetTimers(table, board)
      seatEvents.winning.tellAll(table, board, everybody, WinningState.RESET)
      tellSeats(table, board, isSeated)
      seatEvents.chips.tellAll(table, board, everybody, 0)
      tellMainPot(view, board, MainPotType.RESET)
      seatEvents.handName.tellAll(table, board, everybody)
      tellSidePots(view, board, SplitType.RESET)
      view.boardCards.clear()
    },
    always: dispose,
  },
  [SocketActions.RABBIT_AUTO_BUTTON_RESPONSE]: { inFront: tellBoardSize },
  [SocketActions.RESET_RABBIT_AUTO_BUTTON_RESPONSE]: { inFront: tellBoardSize },

  // Rebuys
  [SocketActions.REBUY_IN_RESPONSE]: {
    inFront({ gameDataService: table }, board) {
      tellTimers(table, board)
      seatEvents.cards.tellAll(table, board, everybody, PlayerCardState.RESET)
    },
  },
  [SocketActions.REBUY_OUT_RESPONSE]: { inFront: ({ gameDataService: table }, board) => tellTimers(table, board) },

  // Chat
  [SocketActions.CHAT_MESSAGE_RESPONSE]: {
    always({ gameDataService: table }, { players, chatDetails, chatHistoryDetails }, { userId }) {
      table.emit(PokerEventNames.CHAT_UPDATE, chatHistoryDetails.chatHistory)
      const place = players.findIndex((player) => player.userId === num(userId, -1))
      if (place >= 0) table.emit(`${PokerEventNames.CHAT_UPDATE}_${place}`, chatDetails)
    },
  },
  [SocketActions.LOAD_CHAT_RESPONSE]: {
    inFront: (view, board) => tellChat(view, board, PokerEventNames.GET_CHAT),
  },
  [SocketActions.MUTE_RESPONSE]: { always: (view, board) => tellChat(view, board, PokerEventNames.MUTE_RESPONSE) },
  [SocketActions.DELETE_RESPONSE]: { always: (view, board) => tellChat(view, board, PokerEventNames.DELETE_RESPONSE) },
}

function tellBoardSize({ boardCards }: Dispatcher, { boardCardsInfo }: BoardModel) {
  boardCards.tellSize(boardCardsInfo.boardCards, boardCardsInfo.runItTwice)
}

function tellChat({ gameDataService: table }: Dispatcher, { chatHistoryDetails }: BoardModel, event: string) {
  table.emit(event, chatHistoryDetails)
}
