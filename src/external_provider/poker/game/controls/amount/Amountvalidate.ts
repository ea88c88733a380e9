import { readBet } from './readBet'

/** What a player types, as a whole amount: "1,234.56" is 1234. Empty when there is none. */
export function Amountvalidate(text: string) {
  const amount = Number.parseInt(readBet(text), 10)
  return Number.isNaN(amount) ? '' : String(amount)
}
