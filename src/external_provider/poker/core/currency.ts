/** Stands before every amount of money. */
export const CURRENCY = '$'

/** From which amount on a unit is used; the first that fits wins. */
export const currencyObj = {
  crore: { symbol: 'M', value: 1000000, divide: 1000000 },
  lakh: { symbol: 'M', value: 1000000, divide: 1000000 },
  thousand: { symbol: 'K', value: 1000, divide: 1000 },
}
