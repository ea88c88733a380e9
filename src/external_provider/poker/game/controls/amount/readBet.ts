/**
 * A bet as it is being typed, down to the cent. A last comma with at most two digits behind it is the decimal point, and
 * "2," waits for its cents; any other comma only parts the thousands.
 */
export const readBet = (typed: string) =>
  /^\d*\.?\d{0,2}/.exec(typed.replace(/,(\d{0,2})$/, '.$1').replace(/[^\d.]/g, ''))?.[0] ?? ''
