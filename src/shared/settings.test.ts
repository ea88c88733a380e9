import { release } from './settings/release'
import { checked } from './settings'

test.each(['allowPlainAddresses', 'useMockConnection', 'logToConsole'] as const)(
  'a release with %s on does not start',
  (flag) => {
    expect(() => checked({ ...release, [flag]: true })).toThrow(flag)
    expect(checked(release)).toBe(release)
  },
)
