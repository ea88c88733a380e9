import { MainPotType, PlayerCardState, SplitType } from '#poker/core/PokerEnums'
import { DealerRoundType, WinningState } from '#poker/core/TableEnums'
import type { BoardModel } from '../boardModel'
import { SoundType } from '../SoundManager'
import type { TableBus } from '../TableEvents'
import { tellBoardDetails, tellHandStrength, tellLevels, tellMainPot, tellSidePots } from './boardEvents'
import {
  everybody,
  hasBet,
  hasNetResult,
  hasWonPot,
  isSeated,
  seatEvents,
  tellDetails,
  tellSeats,
  tellTimers,
} from './seatEvents'
import { playAtTable } from './tableSound'
import { dispose, placeOf, type Step, type ViewUpdate, type ViewUpdates } from './viewStep'

function dealHands(table: TableBus, board: BoardModel, cards: PlayerCardState, pot: MainPotType) {
  if (!board.skipAnimations) playAtTable(SoundType.PLAYER_CARD_DEAL)
  tellSeats(table, board, isSeated)
  seatEvents.chips.tellAll(table, board, hasBet, 0)
  seatEvents.cards.tellAll(table, board, isSeated, board.skipAnimations ? PlayerCardState.INIT : cards)
  tellMainPot(table, board, board.skipAnimations ? MainPotType.INIT : pot)
  tellBoardDetails(table, board)
}

/** The bets in front of the seats move to the pot together. */
const sweepBets = (table: TableBus, board: BoardModel) =>
  seatEvents.chips.tellAll(table, board, hasBet, board.players.filter(hasBet).length)

function hearSweep({ players }: BoardModel) {
  if (players.some(hasBet)) playAtTable(SoundType.POT_CHIP)
}

/** Nobody saw the bets move; they must not lie there when the table is drawn again. */
const dropBets: Step = (_view, { players }) => {
  for (const { chipModel } of players) chipModel.chipValue = 0
}

const tellBoardSize: Step = ({ boardCards }, { boardCardsInfo }) =>
  boardCards.tellSize(boardCardsInfo.boardCards, boardCardsInfo.runItTwice)

/** Whatever ends a hand, the table is clean after it. */
const cleared: ViewUpdate = {
  inFront({ gameDataService: table, boardCards }, board) {
    tellHandStrength(table, board)
    seatEvents.handName.tellAll(table, board, everybody)
    tellTimers(table, board)
    seatEvents.winning.tellAll(table, board, everybody, WinningState.RESET)
    seatEvents.netWinning.tellAll(table, board, everybody)
    seatEvents.bounty.tellAll(table, board, everybody)
    seatEvents.lastAction.tellAll(table, board, everybody)
    tellSeats(table, board, isSeated)
    seatEvents.chips.tellAll(table, board, everybody, 0)
    seatEvents.cards.tellAll(table, board, everybody, PlayerCardState.RESET)
    tellMainPot(table, board, MainPotType.RESET)
    tellSidePots(table, board, SplitType.RESET)
    tellBoardDetails(table, board)
    boardCards.clear()
  },
  always: dispose,
}

/** A hand from the deal to the clean table. */
export const handUpdates: ViewUpdates = {
  SpectatorResponse: {
    inFront: ({ gameDataService: table }, board) =>
      dealHands(table, board, PlayerCardState.SPECTATOR, MainPotType.SPECTATOR),
    always: ({ gameDataService: table }, board) => tellLevels(table, board),
  },
  StartGameResponse: {
    inFront({ gameDataService: table }, board) {
      dealHands(table, board, PlayerCardState.START_GAME, MainPotType.STARTGAME)
      tellLevels(table, board)
    },
    always: dispose,
  },

  // Turns
  TimeRemainResponse: {
    inFront({ gameDataService: table }, board, subject) {
      tellHandStrength(table, board)
      tellDetails(table, board, placeOf(board, subject))
      tellTimers(table, board)
    },
  },
  CurrentPlayerTimerResponse: {
    inFront: ({ gameDataService: table }, board) => tellTimers(table, board),
  },
  UserButtonActionResponse: {
    inFront({ gameDataService: table }, board, subject) {
      if (board.skipAnimations) return
      const place = placeOf(board, subject)
      seatEvents.chips.tellOne(table, board, place)
      tellDetails(table, board, place)
      seatEvents.lastAction.tellOne(table, board, place)
      tellTimers(table, board)
      tellMainPot(table, board, MainPotType.USERACTION)
      if (board.players[place]?.seatModel.isFolded)
        seatEvents.cards.tellOne(table, board, place, PlayerCardState.USER_BUTTON_ACTION)
    },
  },

  // Streets and the end
  RoundResponse: {
    inFront({ gameDataService: table, boardCards }, board) {
      hearSweep(board)
      boardCards.deal(board.boardCardsInfo)
      sweepBets(table, board)
      seatEvents.lastAction.tellAll(table, board, everybody)
      // Whoever is all in by his blind has not acted, and still wears its sign.
      if (board.potData.dealerRound === DealerRoundType.FLOP) seatEvents.details.tellAll(table, board, isSeated)
      tellTimers(table, board)
      tellMainPot(table, board, MainPotType.ROUND)
      tellSidePots(table, board, SplitType.ROUND)
    },
    behind: dropBets,
  },
  FlipCardResponse: {
    inFront({ gameDataService: table }, board) {
      seatEvents.cards.tellAll(table, board, everybody, PlayerCardState.WINNER)
      tellHandStrength(table, board)
    },
  },
  WinnerResponse: {
    inFront({ gameDataService: table, boardCards }, board) {
      hearSweep(board)
      sweepBets(table, board)
      seatEvents.cards.tellAll(table, board, everybody, PlayerCardState.WINNER)
      boardCards.showWinners(board.boardCardsInfo)
      seatEvents.lastAction.tellAll(table, board, everybody)
      seatEvents.handName.tellAll(table, board, hasWonPot)
      // What nobody has called is back at once; a winner's stack grows as he is shown to win.
      seatEvents.details.tellAll(table, board, (player) => isSeated(player) && !hasWonPot(player))
      tellMainPot(table, board, MainPotType.WINNING)
      tellSidePots(table, board, SplitType.WINNING)
      tellHandStrength(table, board)
      tellTimers(table, board)
      seatEvents.winning.tellAll(table, board, everybody, WinningState.WINNING)
      seatEvents.netWinning.tellAll(table, board, hasNetResult)
      seatEvents.bounty.tellAll(table, board, everybody)
    },
    behind: dropBets,
  },
  ResetResponse: cleared,
  RoundStopResponse: cleared,
  NextRoundResponse: cleared,
  RabbitAutoButtonResponse: { inFront: tellBoardSize },
  ResetRabbitAutoButtonResponse: { inFront: tellBoardSize },
}
