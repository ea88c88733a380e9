/** Whether an amount can be sent to the server. JSON would replace NaN with null. */
export const isValidAmount = (amount: number) => Number.isFinite(amount) && amount >= 0
/** The error for a request that isn't sent because its amount is invalid. */
export const INVALID_AMOUNT = 'Please enter a valid amount.'
