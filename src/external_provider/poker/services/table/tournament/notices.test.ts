import type { TournamentNotice } from '#poker/services/protocol/tournament'
import { boardWith } from '../testing/scene'
import { tournamentMessageUpdate } from './notices'
import { blindsUpText, numberIn, shortName, shortPrize } from './texts'

test.each([
  ['Blinds 1000/2000 ante 200. Good luck', '1K/2K, 200(ante) '],
  ['Blinds 50000/100000 ante 0.', '50K/1L, 0(ante) '],
  ['Blinds 12345678/24691356', '1.23C/2.47C'],
  ['Blinds 99999/199998', '100K/2L'],
  ['Blinds 999/1000, then 5/10', '999/1K'],
  ['Blinds 5/10 ante 1. Final Blind Level for Rebuys', '5/10, 1(ante) \n Final Blind Level for Rebuys.'],
  ['A new level', ''],
])('"%s" is announced as %j', (message, text) => expect(blindsUpText(message)).toBe(text))

test.each([
  [999, 999],
  [1250, '1.3k'],
  [5000, '5.0k'],
  [150_000, '1.5L'],
  [2_500_000, '2.5m'],
  [12_000_000, '1.2c'],
])('a prize of %d is written %p', (amount, text) => expect(shortPrize(amount)).toBe(text))

test('numbers and names inside texts', () => {
  expect([numberIn('Level 3 in 2 min'), numberIn('soon')]).toEqual([32, 0])
  expect(shortName('n'.repeat(18))).toHaveLength(18)
  expect(shortName('n'.repeat(19))).toBe(`${'n'.repeat(19)}...`)
  expect(shortName('n'.repeat(25))).toBe(`${'n'.repeat(20)}...`)
})

const read = (notice: TournamentNotice) => tournamentMessageUpdate(boardWith({}), notice)

test.each<[string, TournamentNotice, object]>([
  ['a countdown closes in its last minute', { messageId: 309, message: 'Starts in 1 min' }, { autoClose: true }],
  ['and stays open before', { messageId: 309, message: 'Starts in 2 min' }, { autoClose: false }],
  ['the winner is celebrated', { messageId: 308, rank: 1 }, { showWinning: true, showResult: false, showPopUp: false }],
  ['others see their place', { messageId: 308, rank: 4 }, { showWinning: false, showResult: true, rank: 4 }],
  ['which may stand in the text only', { messageId: 308, message: 'You finished 12th' }, { rank: 12 }],
  ['a long break may be hidden', { messageId: 305, hide: true }, { showPopUp: false, autoClose: false }],
  ['a plain notice closes by itself', { messageId: 316 }, { autoClose: true, showPopUp: true, rank: '-', blinds: '-' }],
  ['minutes to a break', { messageId: 306, remainingMinutes: 5 }, { remainingSeconds: 5 }],
])('%s', (_rule, notice, model) => expect(read(notice)).toMatchObject(model))

test('the board keeps the break for its countdown', () => {
  const board = boardWith({})
  tournamentMessageUpdate(board, { messageId: 307, remainingSeconds: 40 })
  expect(board.tourneyBreakTimer).toEqual({ seconds: 40, minutes: 0, messageId: 307, showPopup: true })
})
