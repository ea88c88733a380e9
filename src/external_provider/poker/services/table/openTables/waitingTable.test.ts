import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { nameWaiting, waitingTable } from './waitingTable'

const heron = { boardId: '1', tournamentName: 'Heron' } as ActiveTableModel

beforeEach(() => void jest.useFakeTimers())
afterEach(() => {
  nameWaiting()
  jest.useRealTimers()
})

test('a table that comes forward by itself is not named', () => {
  const shown = jest.fn()
  const end = waitingTable.watch(shown)
  nameWaiting(heron)
  jest.advanceTimersByTime(450)
  nameWaiting()
  jest.advanceTimersByTime(1000)
  expect(shown).not.toHaveBeenCalled()
  nameWaiting(heron)
  jest.advanceTimersByTime(500)
  expect(waitingTable.current).toBe(heron)
  end()
})
