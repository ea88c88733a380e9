/** The positions of the cards in a player's hand, as in the messages' field `showCardNo6`. */
export const HOLE_CARD_POSITIONS = [1, 2, 3, 4, 5, 6] as const
export type HoleCardPosition = (typeof HOLE_CARD_POSITIONS)[number]

/** The number of hole cards in each poker variant, by the variant's id. */
export const HOLE_CARD_COUNTS = { 1: 2, 2: 4, 17: 5, 20: 6 } as const satisfies Record<number, HoleCardPosition>
/** The id of a poker variant: 1 is Hold'em; 2, 17 and 20 are Omaha with four, five and six cards. */
export type GameId = keyof typeof HOLE_CARD_COUNTS
export const GAME_IDS = Object.keys(HOLE_CARD_COUNTS).map(Number) as GameId[]
