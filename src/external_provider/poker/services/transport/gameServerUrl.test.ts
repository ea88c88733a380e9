import { settings } from '#shared/settings'
import { toGameServerUrl, pickPermittedOptions } from './gameServerUrl'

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
])('the URL for the host "%s" is %s', (server, url) => expect(toGameServerUrl('wss', server)).toBe(url))

test('allows ws:// only in development builds, and only hosts in the permitted domains', () => {
  expect(toGameServerUrl('ws', 'localhost:80')).toBe('ws://localhost:80')
  expect(toGameServerUrl('http', 'localhost:80')).toBeUndefined()
  const { allowPlainAddresses, gameHostEndings } = settings
  Object.assign(settings, { allowPlainAddresses: false, gameHostEndings: ['.brenvale.example'] })
  expect(toGameServerUrl('ws', 'play.brenvale.example')).toBeUndefined()
  expect(toGameServerUrl('wss', 'play.brenvale.example:1')).toBe('wss://play.brenvale.example:1')
  expect(toGameServerUrl('wss', 'brenvale.example.evil')).toBeUndefined()
  Object.assign(settings, { allowPlainAddresses, gameHostEndings })
})

test('keeps only permitted connection options', () => {
  const options = { transports: ['websocket'], reconnectionDelay: 5, query: { cookie: 'x' }, extraHeaders: {} }
  expect(pickPermittedOptions(options)).toEqual({ transports: ['websocket'], reconnectionDelay: 5 })
  expect(pickPermittedOptions(undefined)).toEqual({})
})
