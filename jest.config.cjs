// In its phone form the app keeps Node's fetch; Expo's own would ask for the phone's network.
process.env.EXPO_PUBLIC_USE_RN_FETCH = '1'
// Each worker begins with it.
process.env.NODE_OPTIONS = `${process.env.NODE_OPTIONS ?? ''} --require ${JSON.stringify(require.resolve('./scripts/jest-worker.cjs'))}`

/**
 * Tests stand beside the code: `.test.ts` runs in Node, `.test.tsx` in a browser's document. `e2e/` plays the whole app,
 * in Chromium and in its phone form.
 */
const src = '<rootDir>/{src,server,scripts}'
module.exports = {
  reporters: ['default', '<rootDir>/scripts/closing-line.cjs'],
  // Most tests take milliseconds; on a loaded machine some need more than the usual five seconds.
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
