import { isRealMoneyLobby, formatMoney } from '#poker/core/amounts'
import { toNumber, type NumberLike } from '#poker/core/toNumber'
import { shouldShowStackInBB } from '#poker/services/table/bigBlinds'
import type { BoardModel } from '#poker/services/table/boardModel'
import { getChipAmount, getDecimalValue, type AmountStyle } from '../layout/amounts'

/** How a table displays amounts. */
export type MoneyFormat = Required<Pick<AmountStyle, 'isBB' | 'showCurrency'>> & { bigBlind: number }

export function getMoneyFormat({ boardInfo: { bigBlind }, lobbyId }: BoardModel): MoneyFormat {
  const isBB = bigBlind > 0 && shouldShowStackInBB()
  return { isBB, showCurrency: !isBB && isRealMoneyLobby(lobbyId), bigBlind }
}

/** Converts an amount in chips to the unit that the table displays: chips or big blinds. */
export const toDisplayUnits = (chips: number, { isBB, bigBlind }: MoneyFormat) => (isBB ? chips / bigBlind : chips)

/** Formats an amount in full: "$ 1234.5", "1234.5" for play money, or "12.3 BB". */
export const formatAmount = (chips: number, money: MoneyFormat) =>
  addUnit(getDecimalValue(toDisplayUnits(chips, money)), money)

/** Formats an amount in the short form for a chip's label. */
export const formatChipLabel = (chips: number, money: MoneyFormat) =>
  addUnit(getChipAmount(toDisplayUnits(chips, money)), money)

const addUnit = (units: string, { isBB, showCurrency }: MoneyFormat) =>
  isBB ? `${units} BB` : showCurrency ? formatMoney(units) : units

/** Formats an amount for a button, as plain chips or in big blinds. */
export const formatButtonAmount = (amount: NumberLike, money: MoneyFormat) =>
  money.isBB ? formatAmount(toNumber(amount), money) : String(amount)
