/** Whether an amount can be sent to the server. JSON would replace NaN with null. */
export const isValidAmount = (amount: number) => Number.isFinite(amount) && amount >= 0
