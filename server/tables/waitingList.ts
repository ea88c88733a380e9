import type { WaitingListResponse } from '#poker/services/protocol/seats'
import type { Account } from '../accounts'
import type { CashTable } from './CashTable'

/** Returns the waiting list as one player sees it, and the state of the button with which they join or leave it. */
export function getWaitingListState(table: CashTable, { userId }: Account) {
  const waitingListUserId = table.waitingList.map((account) => account.userId)
  const isWaiting = waitingListUserId.includes(userId)
  return {
    isButtonShown: !table.tournament && (table.isFull || isWaiting) && !table.findPlayer(userId),
    canJoin: !isWaiting,
    waitingListUserId,
  }
}

const createWaitingListMessage = (table: CashTable, account: Account): WaitingListResponse => {
  const { isButtonShown, canJoin, waitingListUserId } = getWaitingListState(table, account)
  return {
    action: 'WaitingListResponse',
    waitingListButton: isButtonShown,
    joinWaitListButton: canJoin,
    waitingListUserId,
  }
}

/** Notifies all viewers if the table has become full or has a free seat again, or if the waiting list has changed. */
export function broadcastWaitingList(table: CashTable) {
  const state = [table.isFull, ...table.waitingList.map(({ userId }) => userId)].join()
  if (state === table.lastSentWaitingList) return
  table.lastSentWaitingList = state
  table.sendToEach((account) => createWaitingListMessage(table, account))
}

export function setOnWaitingList(table: CashTable, account: Account, isWaiting: boolean) {
  const index = table.waitingList.indexOf(account)
  if (isWaiting && index < 0 && !table.findPlayer(account.userId)) table.waitingList.push(account)
  if (!isWaiting && index >= 0) table.waitingList.splice(index, 1)
}

/**
 * Called when seats or the waiting list have changed. Notifies the lobby and, if the change affects the waiting list or
 * its button, the viewers.
 */
export function broadcastSeatChange(table: CashTable) {
  broadcastWaitingList(table)
  table.emit('change')
}
