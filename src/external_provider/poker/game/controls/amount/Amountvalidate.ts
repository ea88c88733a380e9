import { readBet } from './readBet'

/**
 * What a player types, as a whole amount. A point stays where it was typed, and what follows it does not count: without
 * it "12.5" would become 125.
 */
export const Amountvalidate = (text: string) => /^\d+\.?/.exec(readBet(text))?.[0] ?? ''
