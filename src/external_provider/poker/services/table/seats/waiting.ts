import { getNonNullValues } from '#poker/core/maps'
import { findSeatByNumber, findSeatOfPlayer } from '../boardModel'
import type { TableRoutes } from '../routes'
import { isOwnUserId } from '../ownUser'

/** Handles the waiting list, waiting for the big blind, and sitting out. */
export const waitingRoutes = {
  WaitingListResponse({ boardModel }, { waitingListButton, joinWaitListButton, waitingListUserId }) {
    const waiting = getNonNullValues(waitingListUserId)
    boardModel.waitingTable = { active: waitingListButton, selected: !joinWaitListButton }
    boardModel.playerWaitList = {
      totalWaitList: waiting.length,
      waitingListPosition: waiting.findIndex(isOwnUserId) + 1,
    }
    return { extra: {} }
  },

  WaitBBStateResponse({ boardModel }, { userId, tableIndex, status }) {
    if (isOwnUserId(userId)) boardModel.autobbButton = { active: true, selected: status === 1 }
    const player = findSeatByNumber(boardModel, tableIndex)
    if (player) player.seatModel = { ...player.seatModel, isWaitingBB: status === 0 }
  },

  /** When a player is back, removes the "sitting out" mark from their seat. The "sitaction" message sets the mark. */
  SitOutResponse({ boardModel }, { userId, sitOut }) {
    const player = findSeatOfPlayer(boardModel, userId)
    if (player && !sitOut) player.seatModel.isSitOut = false
    if (!isOwnUserId(userId)) return
    boardModel.sitoutStatus = sitOut
    if (!sitOut) boardModel.sitoutJoinButton = false
  },
} satisfies TableRoutes
