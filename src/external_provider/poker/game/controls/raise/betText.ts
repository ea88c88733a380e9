import { num, type Num } from '#poker/core/num'
import { type Money, unitsOf } from '../../chips/amountText'
import { getDecimalValue } from '../../layout/amounts'

/** An amount on a button: chips as they stand, or the big blinds that they are worth. */
export const betText = (amount: Num, money: Money) =>
  money.isBB ? `${getDecimalValue(unitsOf(num(amount), money))} BB` : String(amount)
