// Keeps Node's `fetch` in the phone tests, because Expo's `fetch` needs a native module.
process.env.EXPO_PUBLIC_USE_RN_FETCH = '1'
require('./scripts/waitForWorkers.cjs')

/**
 * Tests are next to the code they test: `.test.ts` files run in Node, `.test.tsx` files in jsdom. The tests in `e2e/`
 * run the whole app: `.test.ts` files in Chromium, `.test.tsx` files as the phone version.
 */
const src = '<rootDir>/{src,server,scripts}'
module.exports = {
  testSequencer: '<rootDir>/scripts/testOrder.cjs',
  reporters: ['default', '<rootDir>/scripts/closing-line.cjs'],
  globalTeardown: '<rootDir>/scripts/exitAfterTests.cjs',
  // Most tests take milliseconds, but on a slow machine some exceed Jest's default of five seconds.
  testTimeout: 30_000,
  projects: [
    { displayName: 'unit', preset: 'jest-expo/node', testMatch: [`${src}/**/*.test.ts`] },
    {
      displayName: 'ui',
      preset: 'jest-expo/web',
      setupFiles: ['<rootDir>/scripts/jest-browser.cjs'],
      testMatch: [`${src}/**/*.test.tsx`],
    },
    {
      displayName: 'phone',
      preset: 'jest-expo/android',
      setupFiles: ['<rootDir>/scripts/jest-phone.cjs'],
      testMatch: ['<rootDir>/e2e/*.test.tsx'],
    },
    { displayName: 'e2e', preset: 'jest-expo/node', testMatch: ['<rootDir>/e2e/**/*.test.ts'] },
  ],
}
