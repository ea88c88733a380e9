import { getURLParams, readGameUrl } from './gameUrl'
import { settings } from './settings'

test.each([
  ['https://a/?a=1&b&c=x%20y&c=z', { a: '1', b: null, c: 'z' }],
  ['k=a=b', { k: 'a=b' }],
  ['?plus=a+b%2B', { plus: 'a+b+' }],
  ['?constructor=1&&', { constructor: '1', '': null }],
])('the parameters of %s', (url, params) => {
  expect({ ...getURLParams(url) }).toEqual(params)
})

const address = (clientParams: unknown, rest = '&gameParams=g%3D1') =>
  `https://any/?clientParams=${encodeURIComponent(JSON.stringify(clientParams))}${rest}`
const good = { sessionId: 's1', displayPlayerName: 'Marlow', serverConfig: { ws: 'wss', port: 443 } }

test('a game address gives the session, the server and the game', () => {
  expect(readGameUrl(address(good))).toEqual({
    clientParams: good,
    serverConfig: good.serverConfig,
    gameParams: 'g=1',
  })
  expect(readGameUrl(address({ ...good, serverConfig: {} }, ''))?.gameParams).toBeUndefined()
})

test.each([
  ['no parameters', 'https://any/'],
  ['an empty game', address(good, '&gameParams=')],
  ['a broken escape', address(good, '&x=%E0%A4%A')],
  ['no JSON', 'https://any/?clientParams=oops&gameParams=1'],
  ['no session', address({ ...good, sessionId: undefined })],
  ['no server', address({ ...good, serverConfig: null })],
  ['another protocol', address({ ...good, serverConfig: { ws: 'javascript' } })],
])('%s opens no table', (_fault, url) => {
  expect(readGameUrl(url)).toBeNull()
})

test('only a development build plays without encryption', () => {
  const plain = address({ ...good, serverConfig: { ws: 'ws' } })
  expect(readGameUrl(plain)).not.toBeNull()
  settings.allowPlainAddresses = false
  expect(readGameUrl(plain)).toBeNull()
  settings.allowPlainAddresses = true
})
