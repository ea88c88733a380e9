/** Tests stand beside the code: `.test.ts` runs in Node, `.test.tsx` in a browser's document, `e2e/` in Chromium. */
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
    { displayName: 'e2e', preset: 'jest-expo/node', testMatch: ['<rootDir>/e2e/**/*.test.ts'] },
  ],
}
