/** Currency sign shown with amounts of money. */
export const CURRENCY = '$'

/**
 * Suffixes for large amounts. `value` is the minimum amount for a suffix, and `divide` the amount that it stands for.
 */
export const currencyObj = {
  crore: { symbol: 'M', value: 1000000, divide: 1000000 },
  lakh: { symbol: 'M', value: 1000000, divide: 1000000 },
  thousand: { symbol: 'K', value: 1000, divide: 1000 },
}
