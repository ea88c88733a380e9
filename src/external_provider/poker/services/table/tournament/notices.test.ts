import type { TournamentNotice } from '#poker/services/protocol/tournament'
import { createTestBoard } from '../testing/scene'
import { tournamentMessageUpdate } from './notices'
import { formatBlindsNotice, parseAllDigits, truncateName, abbreviatePrize } from './textFormats'

test.each([
  ['Blinds 1000/2000 ante 200. Good luck', '1K/2K, 200(ante) '],
  ['Blinds 50000/100000 ante 0.', '50K/1L, 0(ante) '],
  ['Blinds 12345678/24691356', '1.23C/2.47C'],
  ['Blinds 99999/199998', '100K/2L'],
  ['Blinds 999/1000, then 5/10', '999/1K'],
  ['Blinds 5/10 ante 1. Final Blind Level for Rebuys', '5/10, 1(ante) \n Final Blind Level for Rebuys.'],
  ['A new level', ''],
])('the blinds notice "%s" is shortened to %j', (message, text) => expect(formatBlindsNotice(message)).toBe(text))

test.each([
  [999, 999],
  [1250, '1.3k'],
  [5000, '5.0k'],
  [150_000, '1.5L'],
  [2_500_000, '2.5m'],
  [12_000_000, '1.2c'],
])('a tournament prize of %d is shown as %p', (amount, text) => expect(abbreviatePrize(amount)).toBe(text))

test('the digits of a tournament text are joined, and long player names are shortened', () => {
  expect([parseAllDigits('Level 3 in 2 min'), parseAllDigits('soon')]).toEqual([32, 0])
  expect(truncateName('n'.repeat(18))).toHaveLength(18)
  expect(truncateName('n'.repeat(19))).toBe(`${'n'.repeat(19)}...`)
  expect(truncateName('n'.repeat(25))).toBe(`${'n'.repeat(20)}...`)
})

const parseNotice = (notice: TournamentNotice) => tournamentMessageUpdate(createTestBoard({}), notice)

test.each<[string, TournamentNotice, object]>([
  [
    'the notice of a countdown closes automatically in its last minute',
    { messageId: 309, message: 'Starts in 1 min' },
    { autoClose: true },
  ],
  [
    'the notice of a countdown stays open before its last minute',
    { messageId: 309, message: 'Starts in 2 min' },
    { autoClose: false },
  ],
  [
    'the winner of a tournament gets the winner popup',
    { messageId: 308, rank: 1 },
    { showWinning: true, showResult: false, showPopUp: false },
  ],
  [
    'other players get the popup with their rank',
    { messageId: 308, rank: 4 },
    { showWinning: false, showResult: true, rank: 4 },
  ],
  [
    "a player's rank is read from the notice's text if it has no separate field",
    { messageId: 308, message: 'You finished 12th' },
    { rank: 12 },
  ],
  [
    'the notice of a multi-day break can be hidden',
    { messageId: 305, hide: true },
    { showPopUp: false, autoClose: false },
  ],
  [
    'a plain tournament notice closes automatically',
    { messageId: 316 },
    { autoClose: true, showPopUp: true, rank: '-', blinds: '-' },
  ],
  ['the notice of a break contains the minutes left', { messageId: 306, remainingMinutes: 5 }, { remainingSeconds: 5 }],
])('%s', (_rule, notice, model) => expect(parseNotice(notice)).toMatchObject(model))

test('the time of a tournament break is stored in the board state for the countdown', () => {
  const board = createTestBoard({})
  tournamentMessageUpdate(board, { messageId: 307, remainingSeconds: 40 })
  expect(board.tourneyBreakTimer).toEqual({ seconds: 40, minutes: 0, messageId: 307, showPopup: true })
})
