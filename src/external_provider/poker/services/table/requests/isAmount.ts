/** JSON has no NaN: an amount that is none would reach the server as null. */
export const isAmount = (amount: number) => Number.isFinite(amount) && amount >= 0
