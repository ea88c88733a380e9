import { valuesOf } from '#poker/core/maps'
import { num } from '#poker/core/num'
import { seatOf } from '../boardModel'
import type { TableRoutes } from '../routes'
import { isOwn } from '../self'

/** Waiting for a seat, for the big blind, or at one's seat while others play. */
export const waitingRoutes: TableRoutes = {
  WaitingListResponse({ boardModel }, { waitingListButton, joinWaitListButton, waitingListUserId }) {
    const waiting = valuesOf(waitingListUserId)
    boardModel.waitingTable = { active: waitingListButton, selected: !joinWaitListButton }
    boardModel.playerWaitList = {
      totalWaitList: waiting.length,
      waitingListPosition: waiting.findIndex(isOwn) + 1,
    }
    return { extra: {} }
  },

  WaitBBStateResponse({ boardModel }, { userId, tableIndex, status }) {
    if (isOwn(userId)) boardModel.autobbButton = { active: true, selected: status === 1 }
    const player = seatOf(boardModel, num(tableIndex, -1))
    if (player) player.seatModel = { ...player.seatModel, isWaitingBB: status === 0 }
  },

  /** The start of a sit-out is marked at the seat by "sitaction"; only the return is told here. */
  SitOutResponse({ boardModel }, { userId, sitOut }) {
    const player = boardModel.players.find((seat) => seat.userId === num(userId))
    if (player && !sitOut) player.seatModel.isSitOut = false
    if (!isOwn(userId)) return
    boardModel.sitoutStatus = sitOut
    if (!sitOut) boardModel.sitoutJoinButton = false
  },
}
