import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { goToWaiting, nameWaiting, waitingTable } from './waitingTable'

const heron = { boardId: '1', tournamentName: 'Heron' } as ActiveTableModel

const said: string[] = []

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

test.each([
  {
    what: 'comes forward',
    gameWindows: { 'game?1': { closed: false, focus: () => said.push('forward') } },
    does: ['forward'],
  },
  { what: 'gets a window of its own', gameWindows: {}, does: ['game?1'] },
])('one press, and the table $what', ({ gameWindows, does }) => {
  const location = { origin: 'http://play.example', pathname: '/desktop' }
  const screen = { availWidth: 1920, availHeight: 1080 }
  const open = (_address: string, name: string) => void said.push(name)
  Object.assign(globalThis, { location, window: { location, screen, gameWindows, open } })
  goToWaiting(heron)
  expect(said.splice(0)).toEqual(does)
  Reflect.deleteProperty(globalThis, 'window')
})
