type Slot = { x: number; y: number }

/**
 * Returns the slot positions in percent of the card row. Slots 1 to 5 are the first board, 6 to 10 the second board of
 * a hand that is run twice.
 */
const createSlots = (firstBoardX: number[], secondBoardX: number[], secondBoardTop: number): Record<number, Slot> =>
  Object.fromEntries(
    [...firstBoardX.map((x) => ({ x, y: 0 })), ...secondBoardX.map((x) => ({ x, y: secondBoardTop }))].map(
      (slot, index) => [index + 1, slot],
    ),
  )

const FIRST_BOARD_X = [0, 19.651741294, 39.303482587, 58.830845771, 78.358208955]

export const BoardCardSlots = {
  p_boardCard: createSlots(
    FIRST_BOARD_X,
    [10.199004975, 25.870646766, 41.417910448, 56.965174129, 72.512437811],
    80.41014571,
  ),
  d_boardCard: createSlots(FIRST_BOARD_X, FIRST_BOARD_X, 45.252305113),
  l_boardCard: createSlots(FIRST_BOARD_X, [15.5, 29, 42.5, 56, 69.5], 87),
}
