/*
 * Tests the platform's launcher requests over HTTP: renewing tokens, refused sign-ins and the
 * location whitelist. All tests share one server, so they sign in under different names to stay
 * independent. Refusals also arrive with HTTP status 200, so the tests tell them apart by
 * firstCode.
 */
import { type RunningServer, startServer } from '../index'

let server: RunningServer
beforeAll(async () => {
  server = await startServer()
})
afterAll(() => server.close())

type Answer = {
  status: number
  firstCode?: number
  data?: { userData: Record<string, string>; userwiseGeoWhiteList: number; URL?: string }
}

async function post(action: string, body: object, token = ''): Promise<Answer> {
  const response = await fetch(`${server.url}/platform/launcher/${action}`, {
    method: 'POST',
    headers: { Authorization: `Bearer ${token}` },
    body: JSON.stringify(body),
  })
  // Merges the HTTP status with the fields of the body, so that one object can be compared.
  return { status: response.status, ...((await response.json()) as object) }
}
const signIn = (username: string, password = 'Passw0rd!') => post('authenticate', { username, password })

test('a token can be renewed until the new one is used, and the new one works until the logout', async () => {
  // The platform's userData.authToken is the bearer token, which the account server calls token.
  const first = (await signIn('code.platform')).data?.userData.authToken
  // Simulate a client that doesn't receive the first response and repeats the request.
  await post('getAuthResponse', {}, first)
  const token = (await post('getAuthResponse', {}, first)).data?.userData.authToken
  // Using the renewed token is what ends the first one. Until then the first can be renewed
  // repeatedly.
  expect((await post('gameLaunchAction', {}, token)).data?.URL).toContain('clientParams')
  expect((await post('getAuthResponse', {}, first)).firstCode).toBe(15107)
  await post('logout', {}, token)
  expect((await post('getAuthResponse', {}, token)).firstCode).toBe(15107)
})

test.each([
  ['nobody.here', 'Passw0rd!', 10045],
  ['robin.here', 'wrong', 10046],
  ['blocked.here', 'Passw0rd!', 10047],
])('signing in as "%s" with password "%s" is refused with error %i', async (name, password, firstCode) => {
  expect(await signIn(name, password)).toMatchObject({ status: 200, firstCode })
})

test('only some players are on the whitelist for restricted locations', async () => {
  // The whitelist goes by the start of the name, "listed".
  expect((await signIn('listed.one')).data?.userwiseGeoWhiteList).toBe(1)
  expect((await signIn('robin.one')).data?.userwiseGeoWhiteList).toBe(0)
})
