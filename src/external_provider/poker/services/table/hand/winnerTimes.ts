/**
 * Timings for the end of a hand, in ms. If a hand is run twice, its two results are shown one after the other.
 * Everything must be shown before the server clears the table, so `WINNER_TO_RESET` in `server/tables/options.ts` must
 * be longer than the delay plus the duration of each label in `WinningDurations`. If all other players fold, the table
 * is cleared earlier, after `FOLDED_TO_RESET`.
 */

/** The labels at a winner's seat: the delay before they appear, and how long they stay visible after that. */
export const WinningDurations = {
  normalShowDelay: 900,
  normalResetDelay: 8000,
  ritShowDelay: 3500,
  ritNormalResetDelay: 2000,
  ritRITResetDelay: 5000,
}

/** How long a bounty is shown at its winner's seat. */
export const BOUNTY_DISPLAY_MS = 3000

/**
 * The delays before the pots move to their winners. If there are several shares, they first move apart and pause for
 * `sharePause`.
 */
export const PotTimes = { firstBoardAt: 250, secondBoardAt: 3000, sharePause: 400 }

/**
 * The delays until the highlight of the winning hole cards changes. `secondBoardAt`: the cards that win on the second
 * board are highlighted. `firstBoardFor`: the highlight ends for players who have only won on the first board.
 * `shownFor`: the highlight ends if the hand wasn't run twice.
 */
export const HoleCardTimes = { secondBoardAt: 3200, firstBoardFor: 3000, shownFor: 7000 }

/**
 * The delays for highlighting the community cards of a hand that is run twice. First, only the first board's winning
 * cards are highlighted, then all cards, then only the second board's winning cards.
 */
export const BoardHighlightTimes = { allCardsAt: 2500, secondBoardAt: 2540 }
