import { isDeepStrictEqual } from 'node:util'
import type { InitResponse } from '#poker/services/protocol/initResponse'
import type { BoardModel } from '#poker/services/table/boardModel'
import { ownSeat } from '#poker/services/table/players'
import { generateInitResponseModelData } from '#poker/services/table/initResponse'

/** What a player sees of a table between two hands. */
const seen = (board: BoardModel) => {
  const own = ownSeat(board)
  const isReserving = !!own?.seatModel.isReserved
  return {
    // Whoever stands up keeps his view of the table, and a reserved seat moves once it is bought into.
    first: own && !isReserving && board.players[0]?.tableIndex,
    players: board.players
      .toSorted((one, other) => one.tableIndex - other.tableIndex)
      .map((player) => ({
        userId: player.userId,
        userName: player.userName,
        tableIndex: player.tableIndex,
        stack: player.tempBetBalance,
        bet: player.chipModel.chipValue,
        cards: player.playerCardModel.cards.map(({ card }) => card),
        winning: player.winning,
        status: player.status,
        avatar: player.avatar,
        // The mark of a fold stays until the next deal.
        seat: { ...player.seatModel, isFolded: false, isLoggedInUser: !isReserving && player.seatModel.isLoggedInUser },
      })),
    board: board.boardCardsInfo,
    pot: board.potData.chipValue,
    sidePots: board.splitPotData,
    hand: board.boardInfo.playGroupId,
    handStrength: board.handStrength,
    waiting: [board.waitingTable, board.playerWaitList],
    sitsOut: [board.sitoutStatus, board.sitoutJoinButton, !isReserving && board.enableSitOutInMenu],
    buttons: [board.userActions.actionModel.show, board.userActions.advanceModel.show],
  }
}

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
export const misses = (board: BoardModel, now: InitResponse) =>
  differences(seen(board), seen(generateInitResponseModelData(now, now.gameType)), 'table')
