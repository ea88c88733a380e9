import type { WaitingListResponse } from '#poker/services/protocol/seats'
import type { Account } from '../accounts'
import type { CashTable } from './CashTable'

/** Returns the waiting list as one player sees it. `button` is whether the player can join or leave the list. */
export function getWaitingListState(table: CashTable, { userId }: Account) {
  const waitingListUserId = table.waitingList.map((account) => account.userId)
  const isWaiting = waitingListUserId.includes(userId)
  return {
    button: !table.tournament && (table.isFull || isWaiting) && !table.findPlayer(userId),
    canJoin: !isWaiting,
    waitingListUserId,
  }
}

const createWaitingListMessage = (table: CashTable, account: Account): WaitingListResponse => {
  const { button, canJoin, waitingListUserId } = getWaitingListState(table, account)
  return {
    action: 'WaitingListResponse',
    waitingListButton: button,
    joinWaitListButton: canJoin,
    waitingListUserId,
  }
}

/** Notifies all viewers if the table has become full or has a free seat again, or if the waiting list has changed. */
export function broadcastWaitingList(table: CashTable) {
  const now = [table.isFull, ...table.waitingList.map(({ userId }) => userId)].join()
  if (now === table.lastSentWaitingList) return
  table.lastSentWaitingList = now
  table.sendToEach((account) => createWaitingListMessage(table, account))
}

export function setOnWaitingList(table: CashTable, account: Account, add: boolean) {
  const place = table.waitingList.indexOf(account)
  if (add && place < 0 && !table.findPlayer(account.userId)) table.waitingList.push(account)
  if (!add && place >= 0) table.waitingList.splice(place, 1)
}

/** Notifies viewers and the lobby that the seats or the waiting list have changed. */
export function broadcastSeatChange(table: CashTable) {
  broadcastWaitingList(table)
  table.emit('change')
}
