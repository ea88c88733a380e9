import { isNewerVersion } from './isNewerVersion'

test.each([
  ['1.1.1', true],
  ['1.2', true],
  ['2.0', true],
  ['v1.2', true],
  ['1.1', false],
  ['1.0.10', false],
  ['1.1.0.0', false],
  ['', false],
])('version "%s" is newer than 1.1.0: %s', (version, isNewer) => {
  expect(isNewerVersion(version, '1.1.0')).toBe(isNewer)
})
