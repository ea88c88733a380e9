import { settings } from '#shared/settings'
import { environment } from './environment'
import { resolveAvatarUrl } from './resolveAvatarUrl'

const imageUrl = 'https://pictures.example/me.jpg'

beforeEach(() => void (environment.avatarBaseUrl = ' https://avatars.example '))

test.each([
  [7, '7.png'],
  [' 12 ', '12.png'],
  ['0', '0.png'],
  [{ avatarNumber: 3, avatarImage: imageUrl }, '3.png'],
  [{ avatarNumber: '', avatarImage: imageUrl }, '1.png'],
  ['NULL', '1.png'],
  [{}, '1.png'],
])('the avatar %j resolves to a file on the avatar server', (avatar, file) =>
  expect(resolveAvatarUrl(avatar)).toBe(`https://avatars.example/${file}`),
)

test("a release loads avatars only from the operator's hosts", () => {
  const originalSettings = { ...settings }
  Object.assign(settings, { allowPlainAddresses: false, gameHostEndings: ['.brenvale.example'] })
  const operatorUrl = 'https://pictures.brenvale.example:8443/me.jpg'
  expect(resolveAvatarUrl(operatorUrl)).toBe(operatorUrl)
  for (const untrustedUrl of [
    imageUrl,
    'http://pictures.brenvale.example/me.jpg',
    'https://me@elsewhere.example/.brenvale.example',
    'https://pictures.brenvale.example@elsewhere.example/',
    'https://pictures.brenvale.example:443@elsewhere.example/',
    'https://elsewhere.example\\.brenvale.example/',
    'HTTPS:elsewhere.example',
  ])
    expect(resolveAvatarUrl(untrustedUrl)).toBe('https://avatars.example/1.png')
  Object.assign(settings, originalSettings)
})

test('avatar URLs and file names are returned unchanged, and a missing avatar uses the fallback', () => {
  expect(resolveAvatarUrl({ avatarNumber: null, avatarImage: imageUrl })).toBe(imageUrl)
  expect(resolveAvatarUrl('fox.png')).toBe('fox.png')
  expect(resolveAvatarUrl(undefined, 4)).toBe('https://avatars.example/4.png')
  expect(resolveAvatarUrl(undefined, null)).toBe('https://avatars.example/1.png')
  environment.avatarBaseUrl = ''
  expect(resolveAvatarUrl(5)).toBe('5')
})
