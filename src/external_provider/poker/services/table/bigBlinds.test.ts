import { StaticKey } from '#poker/core/StaticKey'
import { onBBEmit, shouldShowStackInBB } from './bigBlinds'
import { sessions } from './GameDataService'
import { boardWith, tableWith } from './testing/scene'

test('two quick taps ask twice and leave the amounts as they were', async () => {
  jest.useFakeTimers()
  const { table, heard } = tableWith(boardWith({}))
  const asked: number[] = []
  table.themeEngineRequest = ({ showBBDetails }) => {
    asked.push(showBBDetails)
    return Promise.resolve({ err: null, data: '' })
  }
  sessions.set('7', table)
  StaticKey.THEME_ENGINE_OBJECT.showBBDetails = 0
  onBBEmit('7')
  onBBEmit('7')
  expect(asked).toEqual([1])
  await jest.advanceTimersByTimeAsync(10)
  expect(asked).toEqual([1, 0])
  expect(heard).toEqual([
    ['bbUpdate', 1],
    ['bbUpdate', 0],
  ])
  sessions.clear()
  jest.useRealTimers()
})

test('this build writes amounts in chips whatever the player chose', () => {
  StaticKey.THEME_ENGINE_OBJECT.showBBDetails = 1
  expect(shouldShowStackInBB()).toBe(false)
})
