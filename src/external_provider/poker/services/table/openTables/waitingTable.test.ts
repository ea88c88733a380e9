import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { goToWaitingTable, updateWaitingTableNotice, waitingTable } from './waitingTable'

const heron = { boardId: '1', tournamentName: 'Heron' } as ActiveTableModel

const windowActions: string[] = []

beforeEach(() => void jest.useFakeTimers())
afterEach(() => {
  updateWaitingTableNotice()
  jest.useRealTimers()
})

test('no notice is shown for a waiting table whose window comes to the front automatically', () => {
  const onNotice = jest.fn()
  const unsubscribe = waitingTable.watch(onNotice)
  updateWaitingTableNotice(heron)
  jest.advanceTimersByTime(450)
  updateWaitingTableNotice()
  jest.advanceTimersByTime(1000)
  expect(onNotice).not.toHaveBeenCalled()
  unsubscribe()
})

test('the notice also appears while the lobby keeps sending the waiting table', () => {
  for (let click = 0; click < 3; click++) {
    updateWaitingTableNotice({ ...heron })
    jest.advanceTimersByTime(400)
  }
  expect(waitingTable.current).toEqual(heron)
})

test.each([
  {
    result: 'comes to the front',
    gameWindows: { 'game?1': { closed: false, focus: () => windowActions.push('forward') } },
    expectedActions: ['forward'],
  },
  { result: 'opens in a new window', gameWindows: {}, expectedActions: ['game?1'] },
])('when the player clicks the notice, the waiting table $result', ({ gameWindows, expectedActions }) => {
  const location = { origin: 'http://play.example', pathname: '/desktop' }
  const screen = { availWidth: 1920, availHeight: 1080 }
  const open = (_address: string, name: string) => void windowActions.push(name)
  Object.assign(globalThis, { location, window: { location, screen, gameWindows, open } })
  goToWaitingTable(heron)
  expect(windowActions.splice(0)).toEqual(expectedActions)
  Reflect.deleteProperty(globalThis, 'window')
})
