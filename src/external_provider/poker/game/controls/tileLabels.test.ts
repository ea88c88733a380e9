import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { formatSecondsLeft, formatBlinds, formatPot } from './tileLabels'

const createTile = (fields: Partial<ActiveTableModel>) => ({ lobbyId: 1, bigBlind: 10, ...fields }) as ActiveTableModel

test('a table tile shows the pot once there is one, with a currency sign unless it is play money', () => {
  expect(formatPot(createTile({ potAmount: 0 }))).toBe('')
  expect(formatPot(createTile({ potAmount: 1500.256 }))).toBe('$ 1.5K')
  expect(formatPot(createTile({ potAmount: 1500, lobbyId: 4 }))).toBe('1.5K')
  expect(formatPot(createTile({ potAmount: 225.5 }))).toBe('$ 225.5')
})

test('a table tile abbreviates the blinds', () => {
  expect(formatBlinds(createTile({ smallBlind: 1000, bigBlind: 2000 }))).toBe('1K/2K')
  expect(formatBlinds(createTile({ smallBlind: 0.5, bigBlind: 1 }))).toBe('0.5/1')
  expect(formatBlinds(createTile({ smallBlind: '-', bigBlind: '-' }))).toBe('-/-')
})

test("a table tile shows the seconds left during the player's turn", () => {
  expect(formatSecondsLeft(createTile({ timerActive: true, currentPlayerTimer: 12 }))).toBe('12')
  expect(formatSecondsLeft(createTile({ timerActive: true, currentPlayerTimer: 0 }))).toBe('')
  expect(formatSecondsLeft(createTile({ timerActive: false, currentPlayerTimer: 12 }))).toBe('')
})
