import { settings } from '#shared/settings'
import { gameServerUrl, knownOptions } from './gameServer'

test.each([
  ['play.example:7000', 'wss://play.example:7000'],
  ['localhost', 'wss://localhost'],
  ['play.example/x', undefined],
  ['me@play.example', undefined],
  ['play.example?x', undefined],
  ['play.example#x', undefined],
  ['wss://play.example', undefined],
  ['play example', undefined],
  ['', undefined],
])('a server called "%s" is reached at %s', (server, url) => expect(gameServerUrl('wss', server)).toBe(url))

test('an open scheme needs a development build, a foreign host a list without endings', () => {
  expect(gameServerUrl('ws', 'localhost:80')).toBe('ws://localhost:80')
  expect(gameServerUrl('http', 'localhost:80')).toBeUndefined()
  const { allowPlainAddresses, gameHostEndings } = settings
  Object.assign(settings, { allowPlainAddresses: false, gameHostEndings: ['.brenvale.example'] })
  expect(gameServerUrl('ws', 'play.brenvale.example')).toBeUndefined()
  expect(gameServerUrl('wss', 'play.brenvale.example:1')).toBe('wss://play.brenvale.example:1')
  expect(gameServerUrl('wss', 'brenvale.example.evil')).toBeUndefined()
  Object.assign(settings, { allowPlainAddresses, gameHostEndings })
})

test('only known options are taken over', () => {
  const options = { transports: ['websocket'], reconnectionDelay: 5, query: { cookie: 'x' }, extraHeaders: {} }
  expect(knownOptions(options)).toEqual({ transports: ['websocket'], reconnectionDelay: 5 })
  expect(knownOptions(undefined)).toEqual({})
})
