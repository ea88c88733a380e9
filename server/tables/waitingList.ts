import type { WaitingListResponse } from '#poker/services/protocol/seats'
import type { Account } from '../accounts'
import type { CashTable } from './CashTable'

/** The receiver's place in the matter: the button is there while no seat is free for him. */
export function waitingState(table: CashTable, { userId }: Account) {
  const waitingListUserId = table.waitingList.map((account) => account.userId)
  const isWaiting = waitingListUserId.includes(userId)
  return {
    button: !table.tournament && (table.isFull || isWaiting) && !table.playerOf(userId),
    canJoin: !isWaiting,
    waitingListUserId,
  }
}

const waitingMessage = (table: CashTable, account: Account): WaitingListResponse => {
  const { button, canJoin, waitingListUserId } = waitingState(table, account)
  return {
    action: 'WaitingListResponse',
    waitingListButton: button,
    joinWaitListButton: canJoin,
    waitingListUserId,
  }
}

/** Tells everybody when the table has filled up, has room again, or the list has changed. */
export function tellWaiting(table: CashTable) {
  const now = [table.isFull, ...table.waitingList.map(({ userId }) => userId)].join()
  if (now === table.toldWaiting) return
  table.toldWaiting = now
  table.tellEach((account) => waitingMessage(table, account))
}

export function wait(table: CashTable, account: Account, add: boolean) {
  const place = table.waitingList.indexOf(account)
  if (add && place < 0 && !table.playerOf(account.userId)) table.waitingList.push(account)
  if (!add && place >= 0) table.waitingList.splice(place, 1)
}

/** The seats or the list have changed: whoever looks on hears of it, and the lobby. */
export function pushChange(table: CashTable) {
  tellWaiting(table)
  table.emit('change')
}
