import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { badgeText, blindsText, potText } from './tileTexts'

const tile = (more: Partial<ActiveTableModel>) => ({ lobbyId: 1, bigBlind: 10, ...more }) as ActiveTableModel

test('the pot stands on the tile once there is one, with a currency where money is played for', () => {
  expect(potText(tile({ potAmount: 0 }))).toBe('')
  expect(potText(tile({ potAmount: 1500.256 }))).toBe('$ 1.5K')
  expect(potText(tile({ potAmount: 1500, lobbyId: 4 }))).toBe('1.5K')
  expect(potText(tile({ potAmount: 225.5 }))).toBe('$ 225.5')
})

test('blinds are short enough for a tile', () => {
  expect(blindsText(tile({ smallBlind: 1000, bigBlind: 2000 }))).toBe('1K/2K')
  expect(blindsText(tile({ smallBlind: 0.5, bigBlind: 1 }))).toBe('0.5/1')
  expect(blindsText(tile({ smallBlind: '-', bigBlind: '-' }))).toBe('-/-')
})

test('the seconds stand there while the own turn runs', () => {
  expect(badgeText(tile({ timerActive: true, currentPlayerTimer: 12 }))).toBe('12')
  expect(badgeText(tile({ timerActive: true, currentPlayerTimer: 0 }))).toBe('')
  expect(badgeText(tile({ timerActive: false, currentPlayerTimer: 12 }))).toBe('')
})
