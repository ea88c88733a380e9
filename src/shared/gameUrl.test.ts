import { getURLParams, parseGameUrl } from './gameUrl'
import { settings } from './settings'

test.each([
  ['https://a/?a=1&b&c=x%20y&c=z', { a: '1', b: null, c: 'z' }],
  ['k=a=b', { k: 'a=b' }],
  ['?plus=a+b%2B', { plus: 'a+b+' }],
  ['?constructor=1&&', { constructor: '1', '': null }],
])('reads the parameters of %s', (url, params) => {
  expect({ ...getURLParams(url) }).toEqual(params)
})

const createGameUrl = (clientParams: unknown, otherParams = '&gameParams=g%3D1') =>
  `https://any/?clientParams=${encodeURIComponent(JSON.stringify(clientParams))}${otherParams}`
const validClientParams = { sessionId: 's1', displayPlayerName: 'Marlow', serverConfig: { ws: 'wss', port: 443 } }

test('reads the session, the server and the game from a game URL', () => {
  expect(parseGameUrl(createGameUrl(validClientParams))).toEqual({
    clientParams: validClientParams,
    serverConfig: validClientParams.serverConfig,
    gameParams: 'g=1',
  })
  expect(parseGameUrl(createGameUrl({ ...validClientParams, serverConfig: {} }, ''))?.gameParams).toBeUndefined()
})

test.each([
  ['without parameters', 'https://any/'],
  ['with an empty game', createGameUrl(validClientParams, '&gameParams=')],
  ['with a malformed percent sequence', createGameUrl(validClientParams, '&x=%E0%A4%A')],
  ['without valid JSON', 'https://any/?clientParams=oops&gameParams=1'],
  ['without a session', createGameUrl({ ...validClientParams, sessionId: undefined })],
  ['without a server', createGameUrl({ ...validClientParams, serverConfig: null })],
  ['with another protocol', createGameUrl({ ...validClientParams, serverConfig: { ws: 'javascript' } })],
])('a game URL %s is rejected', (_case, url) => {
  expect(parseGameUrl(url)).toBeNull()
})

test('a server without encryption is rejected unless the settings allow it', () => {
  const unencryptedUrl = createGameUrl({ ...validClientParams, serverConfig: { ws: 'ws' } })
  expect(parseGameUrl(unencryptedUrl)).not.toBeNull()
  settings.allowPlainAddresses = false
  expect(parseGameUrl(unencryptedUrl)).toBeNull()
  settings.allowPlainAddresses = true
})
