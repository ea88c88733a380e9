import { hasCurrency, money } from '#poker/core/amounts'
import { num, type Num } from '#poker/core/num'
import { shouldShowStackInBB } from '#poker/services/table/bigBlinds'
import type { BoardModel } from '#poker/services/table/boardModel'
import { getChipAmount, getDecimalValue, type AmountStyle } from '../layout/amounts'

/** How a table writes its amounts. */
export type Money = Required<Pick<AmountStyle, 'isBB' | 'showCurrency'>> & { bigBlind: number }

export function moneyOf({ boardInfo: { bigBlind }, lobbyId }: BoardModel): Money {
  const isBB = bigBlind > 0 && shouldShowStackInBB()
  return { isBB, showCurrency: !isBB && hasCurrency(lobbyId), bigBlind }
}

/** Chips, or the big blinds that they are worth. */
export const unitsOf = (chips: number, { isBB, bigBlind }: Money) => (isBB ? chips / bigBlind : chips)

/** The whole amount: "$ 1234.5", "1234.5" where nobody plays for money, "12.3 BB". */
export const amountText = (chips: number, style: Money) => written(getDecimalValue(unitsOf(chips, style)), style)

/** The same, short enough for the plate of a chip. */
export const chipText = (chips: number, style: Money) => written(getChipAmount(unitsOf(chips, style)), style)

const written = (units: string, { isBB, showCurrency }: Money) =>
  isBB ? `${units} BB` : showCurrency ? money(units) : units

/** On a button: chips as they stand, or big blinds. */
export const betText = (amount: Num, style: Money) => (style.isBB ? amountText(num(amount), style) : String(amount))
