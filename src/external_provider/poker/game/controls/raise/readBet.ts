/** A bet as it is being typed, down to the cent: "1,234.567" is "1234.56", and "1." waits for its cents. */
export const readBet = (typed: string) => /^\d*\.?\d{0,2}/.exec(typed.replace(/[^\d.]/g, ''))?.[0] ?? ''
