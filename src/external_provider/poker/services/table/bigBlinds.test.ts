import { StaticKey } from '#poker/core/StaticKey'
import { onBBEmit, shouldShowStackInBB } from './bigBlinds'
import { tableSessions } from './GameDataService'
import { createTestBoard, createTestTable } from './testing/scene'

test('two quick taps on the big blind setting send two requests and restore the original value', async () => {
  jest.useFakeTimers()
  const { table, events } = createTestTable(createTestBoard({}))
  const requests: number[] = []
  table.themeEngineRequest = ({ showBBDetails }) => {
    requests.push(showBBDetails)
    return Promise.resolve({ err: null, data: '' })
  }
  tableSessions.set('7', table)
  StaticKey.THEME_ENGINE_OBJECT.showBBDetails = 0
  onBBEmit('7')
  onBBEmit('7')
  expect(requests).toEqual([1])
  await jest.advanceTimersByTimeAsync(10)
  expect(requests).toEqual([1, 0])
  expect(events).toEqual([
    ['bbUpdate', 1],
    ['bbUpdate', 0],
  ])
  tableSessions.clear()
  jest.useRealTimers()
})

test('amounts are shown in chips if the build does not support big blinds, whatever the player has chosen', () => {
  StaticKey.THEME_ENGINE_OBJECT.showBBDetails = 1
  expect(shouldShowStackInBB()).toBe(false)
})
