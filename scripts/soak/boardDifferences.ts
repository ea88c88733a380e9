import { isDeepStrictEqual } from 'node:util'
import { ChipAction, PlayerPatchStatus } from '#poker/core/TableEnums'
import type { InitResponse } from '#poker/services/protocol/initResponse'
import { isBetCollected } from '#poker/services/table/board/chipModel'
import type { PlayerModel } from '#poker/services/table/board/playerModel'
import type { BoardModel } from '#poker/services/table/boardModel'
import { findOwnSeat } from '#poker/services/table/players'
import { generateInitResponseModelData } from '#poker/services/table/initResponse'

const getPlayersBySeat = ({ players }: BoardModel) =>
  players.toSorted((one, other) => one.tableIndex - other.tableIndex)
const getCardCodes = ({ playerCardModel }: PlayerModel) => playerCardModel.cards.map(({ card }) => card)

/**
 * Returns the stack that a seat shows. A free seat shows none, even if a late message about its last player has stored
 * one there.
 */
const getShownStack = ({ userId, tempBetBalance }: PlayerModel) => (userId ? tempBetBalance : 0)

/** Returns what a player sees of a table between two hands. */
function describeBetweenHands(board: BoardModel) {
  const ownSeat = findOwnSeat(board)
  const isReserving = !!ownSeat?.seatModel.isReserved
  return {
    // The seat that is drawn first, which shows how the table is rotated. Compare it only after the buy-in. Until then,
    // the table keeps the rotation for the player's previous seat.
    firstSeat: ownSeat && !isReserving && board.players[0]?.tableIndex,
    players: getPlayersBySeat(board).map((player) => ({
      userId: player.userId,
      userName: player.userName,
      tableIndex: player.tableIndex,
      stack: getShownStack(player),
      bet: player.chipModel.chipValue,
      cards: getCardCodes(player),
      winning: player.winning,
      isConnected: player.status !== PlayerPatchStatus.DISCONNECTION,
      avatar: player.avatar,
      // `isFolded` isn't compared, because the fold marker stays until the next deal.
      seat: { ...player.seatModel, isFolded: false, isLoggedInUser: !isReserving && player.seatModel.isLoggedInUser },
    })),
    board: board.boardCardsInfo,
    pot: board.potData.chipValue,
    sidePots: board.splitPotData,
    hand: board.boardInfo.playGroupId,
    handStrength: board.handStrength,
    waiting: [board.waitingTable, board.playerWaitList, board.autobbButton],
    sitsOut: [board.sitoutStatus, board.sitoutJoinButton, board.enableSitOutInMenu],
    buttons: [board.userActions.actionModel.show, board.userActions.advanceModel.show],
  }
}

const getIfShown = <Model extends { show: boolean }>(model: Model) => model.show && model

/** Returns what matters during a hand: chips, cards and the player's options. */
const describeDuringHand = (board: BoardModel) => ({
  players: getPlayersBySeat(board).map((player) => ({
    userId: player.userId,
    stack: getShownStack(player),
    // In the app, a view removes the collected bets from the seats, but this test has no views.
    bet: isBetCollected(player.chipModel) ? 0 : player.chipModel.chipValue,
    cards: getCardCodes(player),
    marks: [player.seatModel.isDealer, player.seatModel.isSmallBlind, player.seatModel.isBigBlind],
    isFolded: player.userId > 0 && player.seatModel.isFolded,
    showsFold: player.chipModel.chipAction === ChipAction.FOLD,
    turn: player.timerModel.totalTimerValue,
  })),
  board: board.boardCardsInfo.boardCards.map(({ boardCard }) => boardCard),
  cardsToShow: findOwnSeat(board)?.showCardInfo.enabledCardIndexes,
  pot: board.potData.chipValue,
  sidePots: board.splitPotData.map(({ chipValue }) => chipValue),
  // Compared only during a turn, because the hand strength is updated with each turn.
  handStrength: board.players.some(({ timerModel }) => timerModel.totalTimerValue) && board.handStrength,
  buttons: getIfShown(board.userActions.actionModel),
  checkboxes: getIfShown(board.userActions.advanceModel),
  raise: board.userActions.actionModel.show && board.raiseModel,
})

type UnknownRecord = Record<string, unknown>
const isRecord = (value: unknown): value is UnknownRecord => typeof value === 'object' && value !== null

function findDifferences(live: unknown, fresh: unknown, path: string): string[] {
  if (isDeepStrictEqual(live, fresh)) return []
  if (!isRecord(live) || !isRecord(fresh))
    return [`${path}: ${JSON.stringify(live)} instead of ${JSON.stringify(fresh)}`]
  const names = new Set([...Object.keys(live), ...Object.keys(fresh)])
  return [...names].flatMap((name) => findDifferences(live[name], fresh[name], `${path}.${name}`))
}

/** Lists the differences between a board that was updated message by message and one that was opened just now. */
export function findBoardDifferences(board: BoardModel, snapshot: InitResponse) {
  const describe = snapshot.playGroupId ? describeDuringHand : describeBetweenHands
  return findDifferences(describe(board), describe(generateInitResponseModelData(snapshot, snapshot.gameType)), 'table')
}
