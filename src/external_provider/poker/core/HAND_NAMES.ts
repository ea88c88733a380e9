/** Hand ranks from weakest to strongest, capitalised as the server sends them. */
export const HAND_NAMES = [
  'High card',
  'One pair',
  'Two pair',
  'Three of a kind',
  'Straight',
  'Flush',
  'Full house',
  'Four of a kind',
  'Straight flush',
  'Royal Flush',
] as const
export type HandName = (typeof HAND_NAMES)[number]
