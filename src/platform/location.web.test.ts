import { appControl } from './appControl'
import { location } from './location'

/**
 * Creates a browser whose player answers the permission prompt after `allowedAfter` ms. In some browsers the time limit
 * already runs during the prompt (`countsAtOnce`). The others always report that the player hasn't decided.
 */
function createFakeBrowser(countsAtOnce: boolean, allowedAfter: number, foundAfter: number) {
  const start = Date.now()
  const isAllowed = () => Date.now() - start >= allowedAfter
  const getCurrentPosition: Geolocation['getCurrentPosition'] = (found, failed, { timeout = Infinity } = {}) => {
    const question = isAllowed() ? 0 : allowedAfter
    const limit = countsAtOnce ? timeout : question + timeout
    const place = { coords: { latitude: 50, longitude: 8 } } as GeolocationPosition
    if (question + foundAfter < limit) setTimeout(found, question + foundAfter, place)
    else setTimeout(() => failed?.({ code: 3 } as GeolocationPositionError), limit)
  }
  const query = async () => ({ state: countsAtOnce && isAllowed() ? 'granted' : 'prompt' })
  return { geolocation: { getCurrentPosition }, permissions: { query }, ...(countsAtOnce && { userAgentData: {} }) }
}

const HERE = { latitude: 50, longitude: 8 }
const NEVER = 1e6

const isInFront = jest.spyOn(appControl, 'isInFront')
beforeEach(() => {
  jest.useFakeTimers()
  isInFront.mockReturnValue(true)
})

function locatePlayer(navigator: object) {
  Object.defineProperty(globalThis, 'navigator', { value: navigator, configurable: true })
  return location.findPosition(true, 15_000)
}

describe.each([true, false])('in a browser whose time limit runs during the permission prompt: %s', (countsAtOnce) => {
  test.each([
    ['who allows it is located', 5000, 2000, HERE],
    ['who takes long to allow it is located', 14_000, 2000, HERE],
    ['who allows it but cannot be located gets a timeout', 14_000, NEVER, 'late'],
    ['who has allowed it before but cannot be located gets a timeout', 0, NEVER, 'late'],
    ['who never answers counts as refusing', NEVER, 0, 'refused'],
  ])('a player %s', async (_who, allowedAfter, foundAfter, expected) => {
    const position = locatePlayer(createFakeBrowser(countsAtOnce, allowedAfter, foundAfter))
    await jest.advanceTimersByTimeAsync(45_000)
    expect(await position).toEqual(expected)
  })
})

test('a permission prompt does not count as refused while the player is in another window', async () => {
  isInFront.mockReturnValue(false)
  const position = locatePlayer(createFakeBrowser(false, 50_000, 2000))
  await jest.advanceTimersByTimeAsync(45_000)
  isInFront.mockReturnValue(true)
  await jest.advanceTimersByTimeAsync(7000)
  expect(await position).toEqual(HERE)
})
