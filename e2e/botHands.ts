import type { FixedHand } from '../server/tables/options'

const repeatBotHand = (firstActions: string[]): FixedHand[] =>
  Array.from({ length: 200 }, () => ({
    actions: Object.fromEntries(Array.from({ length: 9 }, (_, seat) => [seat, firstActions])),
  }))

/** Hands in which the bots only check and call, so that the player never has to go all in. */
export const callingBotHands = repeatBotHand([])

/** Hands in which the bots raise before the flop, so that the player can fold without being asked to confirm. */
export const raisingBotHands = repeatBotHand(['raise 5'])
