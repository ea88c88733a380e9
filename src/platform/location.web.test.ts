import { appControl } from './appControl'
import { location } from './location'

/**
 * Its player answers the question at his own time. One kind of browsers lets the time of the search run meanwhile, and
 * another one calls him undecided whatever he has answered.
 */
function browserThat(countsAtOnce: boolean, allowedAfter: number, foundAfter: number) {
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

function ask(navigator: object) {
  Object.defineProperty(globalThis, 'navigator', { value: navigator, configurable: true })
  return location.position(true, 15_000)
}

describe.each([true, false])('in a browser whose time runs while it asks: %s', (countsAtOnce) => {
  test.each([
    ['allows it', 5000, 2000, HERE],
    ['reads it for long', 14_000, 2000, HERE],
    ['allows it where nobody finds him', 14_000, NEVER, 'late'],
    ['has allowed it before, where nobody finds him', 0, NEVER, 'late'],
    ['leaves it open', NEVER, 0, 'refused'],
  ])('whoever %s', async (_who, allowedAfter, foundAfter, expected) => {
    const position = ask(browserThat(countsAtOnce, allowedAfter, foundAfter))
    await jest.advanceTimersByTimeAsync(45_000)
    expect(await position).toEqual(expected)
  })
})

test('whoever looks elsewhere while he is asked has refused nothing', async () => {
  isInFront.mockReturnValue(false)
  const position = ask(browserThat(false, 50_000, 2000))
  await jest.advanceTimersByTimeAsync(45_000)
  isInFront.mockReturnValue(true)
  await jest.advanceTimersByTimeAsync(7000)
  expect(await position).toEqual(HERE)
})
