/*
 * Replaces the global navigator for each row and checks both functions, which read the user agent
 * anew on every call.
 */
import { miscService } from './miscService'

const phone = 'Mozilla/5.0 (iPhone; CPU iPhone OS 18_0 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko)'

test.each([
  [undefined, false, false],
  ['Mozilla/5.0 (Linux; Android 15) AppleWebKit/537.36 Chrome/130.0', false, false],
  [`${phone} Version/18.0 Safari/604.1`, true, true],
  [`${phone} CriOS/130.0 Safari/604.1`, true, false],
])('%s', (userAgent, isIos, isSafari) => {
  // Without `configurable`, the next row couldn't define the property again.
  Object.defineProperty(globalThis, 'navigator', { value: { userAgent }, configurable: true })
  expect([miscService.isThisIOS(), miscService.isThisSafariOnIOS()]).toEqual([isIos, isSafari])
})
