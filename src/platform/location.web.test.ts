import { appControl } from './appControl'
import { location } from './location'

/**
 * Creates a fake browser whose player accepts the permission prompt after `allowedAfterMs`. With
 * `timesOutDuringPrompt`, it behaves like Chromium, where the timeout already runs during the prompt. Otherwise it
 * behaves like Safari, which always reports that the prompt is still open.
 */
function createFakeBrowser(timesOutDuringPrompt: boolean, allowedAfterMs: number, foundAfterMs: number) {
  const start = Date.now()
  const isAllowed = () => Date.now() - start >= allowedAfterMs
  const getCurrentPosition: Geolocation['getCurrentPosition'] = (onFound, onError, { timeout = Infinity } = {}) => {
    const promptMs = isAllowed() ? 0 : allowedAfterMs
    const timeoutMs = timesOutDuringPrompt ? timeout : promptMs + timeout
    const position = { coords: { latitude: 50, longitude: 8 } } as GeolocationPosition
    if (promptMs + foundAfterMs < timeoutMs) setTimeout(onFound, promptMs + foundAfterMs, position)
    else setTimeout(() => onError?.({ code: 3 } as GeolocationPositionError), timeoutMs)
  }
  const query = async () => ({ state: timesOutDuringPrompt && isAllowed() ? 'granted' : 'prompt' })
  return {
    geolocation: { getCurrentPosition },
    permissions: { query },
    ...(timesOutDuringPrompt && { userAgentData: {} }),
  }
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

describe.each([true, false])(
  'in a browser whose timeout runs during the permission prompt: %s',
  (timesOutDuringPrompt) => {
    test.each([
      ['who allows it is located', 5000, 2000, HERE],
      ['who takes long to allow it is located', 14_000, 2000, HERE],
      ['who allows it but cannot be located gets a timeout', 14_000, NEVER, 'timeout'],
      ['who has allowed it before but cannot be located gets a timeout', 0, NEVER, 'timeout'],
      ['who never answers counts as refusing', NEVER, 0, 'refused'],
    ])('a player %s', async (_case, allowedAfterMs, foundAfterMs, expected) => {
      const position = locatePlayer(createFakeBrowser(timesOutDuringPrompt, allowedAfterMs, foundAfterMs))
      await jest.advanceTimersByTimeAsync(45_000)
      expect(await position).toEqual(expected)
    })
  },
)

test('a permission prompt does not count as refused while the player is in another window', async () => {
  isInFront.mockReturnValue(false)
  const position = locatePlayer(createFakeBrowser(false, 50_000, 2000))
  await jest.advanceTimersByTimeAsync(45_000)
  isInFront.mockReturnValue(true)
  await jest.advanceTimersByTimeAsync(7000)
  expect(await position).toEqual(HERE)
})
