import { startServer, type RunningServer } from '../index'

let server: RunningServer
beforeAll(async () => {
  server = await startServer()
})
afterAll(() => server.close())

type Reply = { status: number; success?: boolean; errorCode?: number; data?: Record<string, string> }

async function post(action: string, body: object, token?: string): Promise<Reply> {
  const response = await fetch(`${server.url}/agent/${action}`, {
    method: 'POST',
    headers: token ? { Authorization: `Bearer ${token}` } : {},
    body: JSON.stringify(body),
  })
  return { status: response.status, ...((await response.json()) as object) }
}
const base64 = (text: string) => Buffer.from(text).toString('base64')
const signIn = (userName: string, password = 'Passw0rd!') =>
  post('loginAction', { userName, password: base64(password) })

test('the launcher finds the account server through the two configuration files', async () => {
  const root = (await (
    await fetch(`${server.url}/brenvale/prod/client/root_config/root_config.json`)
  ).json()) as Record<string, string>
  const client = (await (await fetch(`${root.root_url}${root.client_config_path}`)).json()) as {
    services: { clientBaseUrl: string }
  }
  expect(client.services.clientBaseUrl).toBe(`${server.url}/agent/`)
})

test('only the local bundler may send cross-origin requests to the account server', async () => {
  const getAllowedOrigin = async (path: string, Origin: string) =>
    (await fetch(server.url + path, { headers: { Origin } })).headers.get('access-control-allow-origin')
  expect(await getAllowedOrigin('/health', 'http://localhost:8081')).toBe('*')
  expect(await getAllowedOrigin('/agent/loginAction', 'http://localhost:8081')).toBe('http://localhost:8081')
  expect(await getAllowedOrigin('/agent/loginAction', 'https://stranger.example')).toBeNull()
})

test.each([
  ['nobody.1', 'Passw0rd!', 101],
  ['x'.repeat(31), 'Passw0rd!', 101],
  ['plain.1', 'wrong', 115],
  ['blocked.1', 'Passw0rd!', 105],
])('signing in as %s with password "%s" is refused with error %i', async (name, password, errorCode) => {
  expect(await signIn(name, password)).toEqual({ status: 200, success: false, errorCode })
})

test('the third wrong security code in a row blocks the account', async () => {
  const { data } = await signIn('code.block')
  const codes = []
  for (const securityCode of ['000000', '482915', '000001', '000002', '000003', '482915']) {
    codes.push((await post('validateSecurityCodeAction', { securityCode }, data?.token)).errorCode)
  }
  expect(codes).toEqual([106, undefined, 106, 106, 105, 105])
  expect((await signIn('code.block')).errorCode).toBe(105)
})

test('an account with a security code cannot launch a game without it, not even after an auto-login', async () => {
  const { data } = await signIn('code.launch')
  expect((await post('gameLaunchAction', {}, data?.token)).errorCode).toBe(106)
  const next = await post('autoLoginAction', { userName: 'code.launch', authToken: data?.authToken })
  expect((await post('gameLaunchAction', {}, next.data?.token)).errorCode).toBe(106)
  const verified = await post('validateSecurityCodeAction', { securityCode: '482915' }, next.data?.token)
  expect((await post('gameLaunchAction', {}, next.data?.token)).success).toBe(true)
  const again = await post('autoLoginAction', { userName: 'code.launch', authToken: verified.data?.authToken })
  expect((await post('gameLaunchAction', {}, again.data?.token)).success).toBe(true)
})

test('the bearer token and the token for the auto-login are not interchangeable', async () => {
  const { data } = await signIn('plain.tokens')
  expect(await post('heartBeatAction', {}, data?.authToken)).toMatchObject({ status: 401, errorCode: 132 })
  const refused = await post('autoLoginAction', { userName: 'plain.tokens', authToken: data?.token })
  expect(refused.errorCode).toBe(130)
  const next = await post('autoLoginAction', { userName: 'plain.tokens', authToken: data?.authToken })
  expect(next.success).toBe(true)
  expect(next.data?.authToken).not.toBe(data?.authToken)
})

test('an auto-login whose response was lost can be repeated until one of the new tokens is used', async () => {
  const { data } = await signIn('plain.lost')
  const autoLogin = (authToken = data?.authToken) => post('autoLoginAction', { userName: 'plain.lost', authToken })
  const lost = await autoLogin()
  const again = await autoLogin()
  expect((await post('heartBeatAction', {}, lost.data?.token)).status).toBe(401)
  expect((await post('heartBeatAction', {}, again.data?.token)).success).toBe(true)
  expect((await autoLogin()).errorCode).toBe(130)
  const last = await autoLogin(again.data?.authToken)
  await post('logoutAction', {}, last.data?.token)
  expect((await autoLogin(again.data?.authToken)).errorCode).toBe(130)
})

test('a bearer token expires when a heartbeat contains a newer one, and all tokens expire at sign-out', async () => {
  const { data } = await signIn('plain.beat')
  const sendHeartbeat = (token = data?.token) => post('heartBeatAction', {}, token)
  // The client uses the same token again, because it hasn't received the first two responses.
  const lost = [await sendHeartbeat(), await sendHeartbeat()]
  const received = await sendHeartbeat()
  expect(received.success).toBe(true)
  const last = await sendHeartbeat(received.data?.token)
  for (const { data: oldData } of [{ data }, ...lost]) expect((await sendHeartbeat(oldData?.token)).status).toBe(401)
  expect((await post('logoutAction', {}, last.data?.token)).success).toBe(true)
  for (const reply of [received, last]) expect((await sendHeartbeat(reply.data?.token)).status).toBe(401)
  expect((await post('autoLoginAction', { userName: 'plain.beat', authToken: data?.authToken })).errorCode).toBe(130)
})

test('after a password change only the new password is accepted', async () => {
  const { data } = await signIn('fresh.1')
  const change = (currPass: string, newPass: string, conPass = newPass) =>
    post(
      'changePassAction',
      { currPass: base64(currPass), newPass: base64(newPass), conPass: base64(conPass) },
      data?.token,
    )
  expect((await change('wrong', 'N3w-pass')).errorCode).toBe(120)
  expect((await change('Passw0rd!', 'Passw0rd!')).errorCode).toBe(119)
  expect((await change('Passw0rd!', 'N3w-pass', 'other')).errorCode).toBe(118)
  expect((await change('Passw0rd!', 'N3w-pass')).success).toBe(true)
  expect((await signIn('fresh.1')).errorCode).toBe(115)
  expect((await signIn('fresh.1', 'N3w-pass')).data).toMatchObject({ passwordUpdate: true })
})

test('launching the game creates a session that ends at sign-out', async () => {
  const { data } = await signIn('plain.launch')
  const launch = await post('gameLaunchAction', {}, data?.token)
  const query = new URL(launch.data?.URL ?? '').searchParams
  const { sessionId } = JSON.parse(query.get('clientParams') ?? '') as { sessionId: string }
  expect(server.accounts.findBySession(sessionId)?.userName).toBe('plain.launch')
  await post('logoutAction', {}, data?.token)
  expect(server.accounts.findBySession(sessionId)).toBeUndefined()
})
