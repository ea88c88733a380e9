import { processValues } from '#shared/processValues'
import { openInAppPage } from '../core/launcherBus'
import { LauncherEventNames } from '../core/LauncherEventNames'
import { StaticKey } from '../core/StaticKey'
import { InAppController } from './InAppController'
import { formatKLCValue, formatKLCValueWithSlash, formatTimestamp, getLeaderboardMessage } from './inAppHelpers'

const screenChange = jest.fn()
const showTooltip = jest.fn()
const container = new InAppController(screenChange, showTooltip)
beforeAll(() => void container.start())
beforeEach(() => jest.clearAllMocks())
const getOpenPage = () => container.view.current.screenName

test('the password page returns to the lobby from which it was opened', () => {
  openInAppPage('changepasswordScreen')
  expect(getOpenPage()).toBe('changepasswordScreen')
  container.goBack()
  expect(getOpenPage()).toBe('')
  expect(screenChange.mock.calls).toEqual([[false, 'gamescreen']])
})

test('a missing page shows a message and returns to the lobby', () => {
  openInAppPage('buychips')
  expect(getOpenPage()).toBe('')
  expect(showTooltip).toHaveBeenCalledWith("This page isn't available yet.")
  expect(screenChange.mock.calls).toEqual([[false, 'gamescreen']])
})

test('an empty page name and return screen close the page without notifying the game', () => {
  openInAppPage('changepasswordScreen')
  openInAppPage('', '')
  expect(getOpenPage()).toBe('')
  expect(screenChange).not.toHaveBeenCalled()
})

test.each([
  ['changepasswordScreen', 'changepasswordScreen'],
  ['https://elsewhere.example', ''],
])('a deep link to "%s" opens "%s"', (Location, opened) => {
  openInAppPage('')
  processValues.DEEPLINK_DATA = { Location, Screen: 'Operator' }
  StaticKey.GLOBAL_EMITTER.emit(LauncherEventNames.HANDLE_DEEPLINK)
  expect(getOpenPage()).toBe(opened)
})

test.each([
  [999, '999'],
  [1125, '1.13K'],
  [1005, '1K'],
  [99_999, '100K'],
  [100_000, '1L'],
  [123_456_789, '12.35C'],
  [-5000, '-5000'],
  ['2500 chips', '2.5K'],
])('formats the amount %s as %s', (amount, text) => {
  expect(formatKLCValue(amount)).toBe(text)
})

test.each([
  ['500/1500', '500/1.5K'],
  [' 50 / 2000', ' 50 /2K'],
  ['25000', ''],
  ['1/2/3', '1/2'],
])('formats the pair "%s" as "%s"', (pair, text) => {
  expect(formatKLCValueWithSlash(pair)).toBe(text)
})

test('formats times on a 12-hour clock', () => {
  const formatDate = (...time: [number, number, number, number, number]) =>
    formatTimestamp(new Date(...time).getTime() / 1000)
  expect(formatDate(2023, 10, 14, 22, 13)).toBe('14 Nov, 23, 10:13 PM')
  expect(formatDate(2023, 0, 4, 0, 5)).toBe('04 Jan, 23, 12:05 AM')
})

test('the rewards of a leaderboard are pending until 2 am for rank type "4", otherwise for 90 minutes', () => {
  const end = new Date(2024, 5, 1, 23, 30)
  const isPending = (rankType: unknown, now: Date) => {
    jest.useFakeTimers({ now })
    const text = getLeaderboardMessage({ name: 'Ended' }, { rankType, toDateTime: end.getTime() / 1000 })
    jest.useRealTimers()
    return text.startsWith('This leaderboard has ended')
  }
  expect(isPending('4', new Date(2024, 5, 2, 1, 59))).toBe(true)
  expect(isPending('4', new Date(2024, 5, 2, 2, 0))).toBe(false)
  expect(isPending(4, new Date(2024, 5, 2, 0, 59))).toBe(true)
  expect(isPending(4, new Date(2024, 5, 2, 1, 0))).toBe(false)
})
