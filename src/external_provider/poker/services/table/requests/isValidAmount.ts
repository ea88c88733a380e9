/** Whether an amount can be sent to the server. JSON would replace NaN with null. */
export const isValidAmount = (amount: number) => Number.isFinite(amount) && amount >= 0
/** The error of a request that wasn't sent because of its amount. */
export const INVALID_AMOUNT = 'Please enter a valid amount.'
