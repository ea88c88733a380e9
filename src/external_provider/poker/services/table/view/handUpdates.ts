import { MainPotType, PlayerCardState, SplitType } from '#poker/core/PokerEnums'
import { DealerRoundType, WinningState } from '#poker/core/TableEnums'
import type { BoardModel } from '../boardModel'
import { SoundType } from '../SoundManager'
import type { TableEventEmitter } from '../TableEvents'
import { emitBoardDetails, emitHandStrength, emitBlindLevels, emitMainPot, emitSidePots } from './boardEvents'
import {
  everySeat,
  hasBet,
  hasNetResult,
  hasNoTurn,
  hasWonPot,
  isSeated,
  seatEvents,
  emitSeatDetails,
  emitSeats,
  emitTimers,
} from './seatEvents'
import { playTableSound } from './tableSound'
import { cancelHighlights, findChangedSeatIndex, type ViewStep, type ViewUpdate, type ViewUpdates } from './viewStep'

function emitDeal(table: TableEventEmitter, board: BoardModel, cardState: PlayerCardState, potType: MainPotType) {
  if (!board.skipAnimations) playTableSound(SoundType.PLAYER_CARD_DEAL)
  emitSeats(table, board, isSeated)
  seatEvents.chips.emitForSeats(table, board, hasBet, 0)
  seatEvents.cards.emitForSeats(table, board, isSeated, board.skipAnimations ? PlayerCardState.INIT : cardState)
  emitMainPot(table, board, board.skipAnimations ? MainPotType.INIT : potType)
  emitBoardDetails(table, board)
}

const emitBetsToPot = (table: TableEventEmitter, board: BoardModel) =>
  seatEvents.chips.emitForSeats(table, board, hasBet, board.players.filter(hasBet).length)

function playBetsToPotSound({ players }: BoardModel) {
  if (players.some(hasBet)) playTableSound(SoundType.POT_CHIP)
}

/** Removes the bets of a hidden table at once, because no animation moves them to the pot there. */
const removeBets: ViewStep = (_view, { players }) => {
  for (const { chipModel } of players) chipModel.chipValue = 0
}

const emitHasSecondBoardIfRunTwice: ViewStep = ({ boardCards }, { boardCardsInfo }) =>
  boardCards.emitHasSecondBoardIfRunTwice(boardCardsInfo.boardCards, boardCardsInfo.runItTwice)

/** Clears the table after a hand. Used for each of the messages that can end a hand. */
const clearTableUpdate: ViewUpdate = {
  whenVisible({ gameDataService: table, boardCards }, board) {
    emitHandStrength(table, board)
    seatEvents.handName.emitForSeats(table, board, everySeat)
    emitTimers(table, board)
    seatEvents.winning.emitForSeats(table, board, everySeat, WinningState.RESET)
    seatEvents.netWinning.emitForSeats(table, board, everySeat)
    seatEvents.bounty.emitForSeats(table, board, everySeat)
    seatEvents.lastAction.emitForSeats(table, board, everySeat)
    emitSeats(table, board, isSeated)
    seatEvents.chips.emitForSeats(table, board, everySeat, 0)
    seatEvents.cards.emitForSeats(table, board, everySeat, PlayerCardState.RESET)
    emitMainPot(table, board, MainPotType.RESET)
    emitSidePots(table, board, SplitType.RESET)
    emitBoardDetails(table, board)
    boardCards.clearSlots()
  },
  always: cancelHighlights,
}

/** The view updates for each step of a hand, from the deal to the reset. */
export const handUpdates: ViewUpdates = {
  SpectatorResponse: {
    whenVisible: ({ gameDataService: table }, board) =>
      emitDeal(table, board, PlayerCardState.SPECTATOR, MainPotType.SPECTATOR),
    always: ({ gameDataService: table }, board) => emitBlindLevels(table, board),
  },
  StartGameResponse: {
    whenVisible({ gameDataService: table }, board) {
      emitDeal(table, board, PlayerCardState.START_GAME, MainPotType.STARTGAME)
      emitBlindLevels(table, board)
    },
    always: cancelHighlights,
  },

  // Turns
  TimeRemainResponse: {
    whenVisible({ gameDataService: table }, board, subject) {
      emitHandStrength(table, board)
      emitSeatDetails(table, board, findChangedSeatIndex(board, subject))
      emitTimers(table, board)
    },
  },
  CurrentPlayerTimerResponse: {
    whenVisible: ({ gameDataService: table }, board) => emitTimers(table, board),
  },
  UserButtonActionResponse: {
    whenVisible({ gameDataService: table }, board, subject) {
      if (board.skipAnimations) return
      const seatIndex = findChangedSeatIndex(board, subject)
      seatEvents.chips.emitForSeat(table, board, seatIndex)
      emitSeatDetails(table, board, seatIndex)
      seatEvents.lastAction.emitForSeat(table, board, seatIndex)
      // A player who leaves the table may fold during another player's turn.
      emitTimers(table, board, hasNoTurn)
      emitMainPot(table, board, MainPotType.USERACTION)
      if (board.players[seatIndex]?.seatModel.isFolded)
        seatEvents.cards.emitForSeat(table, board, seatIndex, PlayerCardState.USER_BUTTON_ACTION)
    },
  },

  // Streets and the end of the hand
  RoundResponse: {
    whenVisible({ gameDataService: table, boardCards }, board) {
      playBetsToPotSound(board)
      boardCards.dealCards(board.boardCardsInfo)
      emitBetsToPot(table, board)
      seatEvents.lastAction.emitForSeats(table, board, everySeat)
      // Players who are all in from the blinds haven't acted, so remove their blind marks now.
      if (board.potData.dealerRound === DealerRoundType.FLOP) seatEvents.details.emitForSeats(table, board, isSeated)
      emitTimers(table, board)
      emitMainPot(table, board, MainPotType.ROUND)
      emitSidePots(table, board, SplitType.ROUND)
    },
    whenHidden: removeBets,
  },
  FlipCardResponse: {
    whenVisible({ gameDataService: table }, board) {
      seatEvents.cards.emitForSeats(table, board, everySeat, PlayerCardState.WINNER)
      emitHandStrength(table, board)
    },
  },
  WinnerResponse: {
    whenVisible({ gameDataService: table, boardCards }, board) {
      playBetsToPotSound(board)
      emitBetsToPot(table, board)
      seatEvents.cards.emitForSeats(table, board, everySeat, PlayerCardState.WINNER)
      boardCards.showWinners(board.boardCardsInfo)
      seatEvents.lastAction.emitForSeats(table, board, everySeat)
      seatEvents.handName.emitForSeats(table, board, hasWonPot)
      // Update the stacks of losers now, because uncalled bets are returned. A winner's stack is updated when the win
      // is shown.
      seatEvents.details.emitForSeats(table, board, (player) => isSeated(player) && !hasWonPot(player))
      emitMainPot(table, board, MainPotType.WINNING)
      emitSidePots(table, board, SplitType.WINNING)
      emitHandStrength(table, board)
      emitTimers(table, board)
      seatEvents.winning.emitForSeats(table, board, everySeat, WinningState.WINNING)
      seatEvents.netWinning.emitForSeats(table, board, hasNetResult)
      seatEvents.bounty.emitForSeats(table, board, everySeat)
    },
    whenHidden: removeBets,
  },
  ResetResponse: clearTableUpdate,
  RoundStopResponse: clearTableUpdate,
  NextRoundResponse: clearTableUpdate,
  RabbitAutoButtonResponse: { whenVisible: emitHasSecondBoardIfRunTwice },
  ResetRabbitAutoButtonResponse: { whenVisible: emitHasSecondBoardIfRunTwice },
}
