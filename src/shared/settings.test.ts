import { release } from './settings/release'
import { validateSettings } from './settings'

test.each(['allowPlainAddresses', 'useMockConnection', 'logToConsole'] as const)(
  'a release build with %s turned on does not start',
  (flag) => {
    expect(() => validateSettings({ ...release, [flag]: true })).toThrow(flag)
    expect(validateSettings(release)).toBe(release)
  },
)

test.each([
  ['', false],
  ['http://api.brenvale.example/', false],
  ['https://api.brenvale.example/', true],
])('a release build with the platform URL "%s" starts: %s', (launcherApiUrl, starts) => {
  const start = () => validateSettings({ ...release, isAgent: false, launcherApiUrl })
  if (starts) expect(start).not.toThrow()
  else expect(start).toThrow('launcherApiUrl')
})

test("a release expects the operator's files below /poker/", () => {
  for (const url of release.configBaseUrls) expect(new URL(url).pathname).toBe('/poker/')
  expect(new URL(release.avatarBaseUrl).pathname).toBe('/poker/brenvale/avatar')
})
