import type * as phone from './uncaughtErrors'

// The full file name loads the phone's version. Without the extension, the test would get the browser's.
const { logUncaughtErrors } = jest.requireActual<typeof phone>('./uncaughtErrors.ts')

test.each([
  ['do not end the app in a release', false, 1],
  ['keep their default handling in development', true, 0],
])('uncaught errors %s', (_case, isDevelopment, handlers) => {
  const setGlobalHandler = jest.fn()
  Object.assign(globalThis, { ErrorUtils: { setGlobalHandler }, __DEV__: isDevelopment })
  logUncaughtErrors()
  expect(setGlobalHandler).toHaveBeenCalledTimes(handlers)
  for (const [handle] of setGlobalHandler.mock.calls) expect(() => handle(new Error('A message'), true)).not.toThrow()
})
