import { CURRENCY } from '#poker/core/currency'
import { StaticKey } from '#poker/core/StaticKey'
import { shouldShowStackInBB } from '#poker/services/table/bigBlinds'
import type { BoardModel } from '#poker/services/table/boardModel'
import { getChipAmount, getDecimalValue, type AmountStyle } from '../layout/amounts'

/** How a table writes its amounts. */
export type Money = Required<Pick<AmountStyle, 'isBB' | 'showCurrency'>> & { bigBlind: number }

export function moneyOf({ boardInfo: { bigBlind }, lobbyId }: BoardModel): Money {
  const isBB = bigBlind > 0 && shouldShowStackInBB()
  return { isBB, showCurrency: !isBB && lobbyId !== StaticKey.LOBBY_PRACTICE_ID, bigBlind }
}

/** Chips, or the big blinds that they are worth. */
export const unitsOf = (chips: number, { isBB, bigBlind }: Money) => (isBB ? chips / bigBlind : chips)

/** The whole amount: "$ 1234.5", "1234.5" where nobody plays for money, "12.3 BB". */
export const amountText = (chips: number, money: Money) => written(getDecimalValue(unitsOf(chips, money)), money)

/** The same, short enough for the plate of a chip. */
export const chipText = (chips: number, money: Money) => written(getChipAmount(unitsOf(chips, money)), money)

const written = (units: string, { isBB, showCurrency }: Money) =>
  isBB ? `${units} BB` : showCurrency ? `${CURRENCY} ${units}` : units
