import { release } from './settings/release'
import { checked } from './settings'

test.each(['allowPlainAddresses', 'useMockConnection', 'logToConsole'] as const)(
  'a release with %s on does not start',
  (flag) => {
    expect(() => checked({ ...release, [flag]: true })).toThrow(flag)
    expect(checked(release)).toBe(release)
  },
)

test.each([
  ['', false],
  ['http://api.brenvale.example/', false],
  ['https://api.brenvale.example/', true],
])('a release for the platform at "%s" starts: %s', (launcherApiUrl, starts) => {
  const start = () => checked({ ...release, isAgent: false, launcherApiUrl })
  if (starts) expect(start).not.toThrow()
  else expect(start).toThrow('launcherApiUrl')
})

test("a release finds its operator's files where he keeps them", () => {
  for (const url of release.configBaseUrls) expect(new URL(url).pathname).toBe('/poker/')
  expect(new URL(release.avatarBaseUrl).pathname).toBe('/poker/brenvale/avatar')
})
