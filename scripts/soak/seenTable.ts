import { isDeepStrictEqual } from 'node:util'
import { ChipAction, PlayerPatchStatus } from '#poker/core/TableEnums'
import type { InitResponse } from '#poker/services/protocol/initResponse'
import { isCollected } from '#poker/services/table/board/chipModel'
import type { PlayerModel } from '#poker/services/table/board/playerModel'
import type { BoardModel } from '#poker/services/table/boardModel'
import { ownSeat } from '#poker/services/table/players'
import { generateInitResponseModelData } from '#poker/services/table/initResponse'

const bySeat = ({ players }: BoardModel) => players.toSorted((one, other) => one.tableIndex - other.tableIndex)
const codes = ({ playerCardModel }: PlayerModel) => playerCardModel.cards.map(({ card }) => card)

/** What a player sees of a table between two hands. */
function betweenHands(board: BoardModel) {
  const own = ownSeat(board)
  const isReserving = !!own?.seatModel.isReserved
  return {
    // Whoever stands up keeps his view of the table, and a reserved seat moves once it is bought into.
    first: own && !isReserving && board.players[0]?.tableIndex,
    players: bySeat(board).map((player) => ({
      userId: player.userId,
      userName: player.userName,
      tableIndex: player.tableIndex,
      stack: player.tempBetBalance,
      bet: player.chipModel.chipValue,
      cards: codes(player),
      winning: player.winning,
      isConnected: player.status !== PlayerPatchStatus.DISCONNECTION,
      avatar: player.avatar,
      // The mark of a fold stays until the next deal.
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

const shown = <Model extends { show: boolean }>(model: Model) => model.show && model

/** What counts while a hand is played: chips, cards, and what the player may do. */
const inHand = (board: BoardModel) => ({
  players: bySeat(board).map((player) => ({
    userId: player.userId,
    stack: player.tempBetBalance,
    // No view sweeps the bets here.
    bet: isCollected(player.chipModel) ? 0 : player.chipModel.chipValue,
    cards: codes(player),
    marks: [player.seatModel.isDealer, player.seatModel.isSmallBlind, player.seatModel.isBigBlind],
    isFolded: player.userId > 0 && player.seatModel.isFolded,
    saysFold: player.chipModel.chipAction === ChipAction.FOLD,
    turn: player.timerModel.totalTimerValue,
  })),
  board: board.boardCardsInfo.boardCards.map(({ boardCard }) => boardCard),
  ownChoice: ownSeat(board)?.showCardInfo.enabledCardIndexes,
  pot: board.potData.chipValue,
  sidePots: board.splitPotData.map(({ chipValue }) => chipValue),
  // Told anew with each turn.
  handStrength: board.players.some(({ timerModel }) => timerModel.totalTimerValue) && board.handStrength,
  buttons: shown(board.userActions.actionModel),
  boxes: shown(board.userActions.advanceModel),
  raise: board.userActions.actionModel.show && board.raiseModel,
})

type Value = Record<string, unknown>
const isRecord = (value: unknown): value is Value => typeof value === 'object' && value !== null

function differences(live: unknown, fresh: unknown, path: string): string[] {
  if (isDeepStrictEqual(live, fresh)) return []
  if (!isRecord(live) || !isRecord(fresh))
    return [`${path}: ${JSON.stringify(live)} instead of ${JSON.stringify(fresh)}`]
  const names = new Set([...Object.keys(live), ...Object.keys(fresh)])
  return [...names].flatMap((name) => differences(live[name], fresh[name], `${path}.${name}`))
}

/** Where a board that has followed the game differs from one that is opened now. */
export function misses(board: BoardModel, now: InitResponse) {
  const seen = now.playGroupId ? inHand : betweenHands
  return differences(seen(board), seen(generateInitResponseModelData(now, now.gameType)), 'table')
}
