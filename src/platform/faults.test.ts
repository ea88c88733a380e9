import type * as phone from './faults'

// The phone's twin, by its full name: without it Node would get the browser's.
const { outliveFaults } = jest.requireActual<typeof phone>('./faults.ts')

test.each([
  ['a release', false, 1],
  ['development', true, 0],
])('what throws at a message does not end the app in %s', (_where, isDevelopment, handlers) => {
  const setGlobalHandler = jest.fn()
  Object.assign(globalThis, { ErrorUtils: { setGlobalHandler }, __DEV__: isDevelopment })
  outliveFaults()
  expect(setGlobalHandler).toHaveBeenCalledTimes(handlers)
  for (const [handle] of setGlobalHandler.mock.calls) expect(() => handle(new Error('A message'), true)).not.toThrow()
})
