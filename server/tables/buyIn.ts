import type { JoinTableResponse } from '#poker/services/protocol/seats'
import { inCents, inMoney, type Account } from '../accounts'
import type { CashTable } from './CashTable'
import { buyChips, entryOffer, type Player } from './Player'
import { buyInRange, giveBack, isBackWithoutBlinds } from './reservations'
import { seatRecord } from './seatRecord'
import { pushChange } from './waitingList'

/** The buy-in: chips for money. Gives nothing when the player has bought in already. */
export function join(table: CashTable, account: Account, amount: number, autoBuyIn: boolean, askedFor: number) {
  const player = table.playerOf(account.userId)
  if (player && !player.reservation) return undefined
  const refuse = (errorMessage: string): JoinTableResponse => ({
    action: 'JoinTableResponse',
    errorCode: 1,
    errorMessage,
    userId: account.userId,
    tableIndex: player?.seat ?? askedFor,
  })
  if (!player) return refuse('Your reservation has run out. Please take a seat again.')
  const cents = inCents(amount)
  const { min, max } = buyInRange(table, account)
  if (!Number.isSafeInteger(cents) || cents < min || cents > max) {
    giveBack(table, player)
    return refuse(`The buy-in is ${inMoney(min)}${max > min ? ` to ${inMoney(max)}` : ''}.`)
  }
  account.move(table.purse, -cents)
  player.reservation!()
  player.reservation = null
  Object.assign(player, { autoBuyIn, buyIn: cents })
  player.hasMissedDeal = player.waitsForBigBlind = isBackWithoutBlinds(table, player)
  buyChips(player, cents)
  announceJoin(table, player)
  pushChange(table)
  const answer: JoinTableResponse = {
    action: 'JoinTableResponse',
    errorCode: 0,
    errorMessage: '',
    ...joinFields(table, player, account.userId),
  }
  return answer
}

const joinFields = (table: CashTable, player: Player, receiver: number) => ({
  ...seatRecord(table, player, receiver),
  availableExtraTime: player.timeBank,
  ...entryOffer(player),
})

/** Tells the others who has sat down. */
export function announceJoin(table: CashTable, player: Player) {
  for (const { account } of table.viewers.values()) if (account !== player.account) showSeat(table, player, account)
}

function showSeat(table: CashTable, player: Player, { userId }: Account) {
  table.tell(userId, { action: 'UserJoinActionResponse', errorCode: 0, ...joinFields(table, player, userId) })
}

/** Chips were bought between two deals: everybody sees them at once, however long the next one takes. */
export function showStack(table: CashTable, player: Player) {
  for (const { account } of table.viewers.values()) showSeat(table, player, account)
}
