/**
 * When the end of a hand shows what, in milliseconds. A hand run twice shows two results, one after the other.
 * The server clears the table after its own pause, which ends all of this: `WINNER_TO_RESET` in `server/tables/options.ts`
 * has to be longer, and when all others fold `FOLDED_TO_RESET` comes first.
 */

/** What a seat says of its win: how long after the message it comes, and how long it stays. */
export const WinningDurations = {
  normalShowDelay: 900,
  normalResetDelay: 8000,
  ritShowDelay: 3500,
  ritNormalResetDelay: 2000,
  ritRITResetDelay: 5000,
}

/** How long a bounty stays at the seat of its winner. */
export const BOUNTY_SHOWN_FOR = 3000

/** The pots set off for their winners; shares that have just come apart lie still first. */
export const PotTimes = { firstBoardAt: 250, secondBoardAt: 3000, sharesLieStill: 400 }

/** The hole cards that have won on the second board light up. */
export const HoleCardTimes = { secondBoardAt: 3200, firstBoardFor: 3000, shownFor: 7000 }

/** The community cards of a hand run twice: the first board's winning ones, then all of them, then the second's. */
export const BoardLightTimes = { allLitAt: 2500, secondBoardAt: 2540 }
