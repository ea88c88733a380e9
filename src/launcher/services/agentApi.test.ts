import { files } from '#platform/files'
import { processValues } from '#shared/processValues'
import { settings } from '#shared/settings'
import { installFakeClock, installFakeStorage, advanceSeconds, startFakeOperator } from '../testing/fakeOperator'
import { apiLogger, commonPostRequest } from './agentApi'

let operator: Awaited<ReturnType<typeof startFakeOperator>>
beforeAll(async () => {
  installFakeStorage()
  operator = await startFakeOperator()
})
afterAll(() => operator.stop())
afterEach(() => jest.useRealTimers())

const postToOperator = (url: string, options = {}) =>
  commonPostRequest({ url, baseURL: `${operator.origin}/api/`, ...options })

test.each([
  ['a reply with a body', { body: { success: true, data: {} } }, { success: { success: true, data: {} }, error: null }],
  ['an empty reply', {}, { success: null, error: expect.objectContaining({ code: 'ERR_BAD_RESPONSE' }) }],
  [
    'an error status with a code sent as text',
    { status: 401, body: { errorCode: null, firstCode: '132' } },
    { success: null, error: expect.objectContaining({ errorCode: 132, request: true }) },
  ],
  [
    'an error status without a code',
    { status: 500 },
    { success: null, error: expect.not.objectContaining({ errorCode: 0 }) },
  ],
])('returns a result without throwing for %s', async (_case, response, result) => {
  operator.responses.set('ask', response)
  expect(await postToOperator('ask')).toEqual(result)
})

test('an unreachable server and a missing URL are errors without a response', async () => {
  expect((await commonPostRequest({ url: 'ask', baseURL: 'http://127.0.0.1:1/' })).error?.response).toBeUndefined()
  const requestCount = operator.requests.length
  expect((await commonPostRequest({ url: 'loginAction' })).error?.message).toBe(
    "We couldn't reach the server. Please try again later.",
  )
  expect(operator.requests).toHaveLength(requestCount)
})

test.each([
  ['cannot be reached', 'http://127.0.0.1:1/', 'ERR_NETWORK'],
  ['refuses the request', () => `${operator.origin}/api/`, 'ERR_BAD_REQUEST'],
])('returns the error code of a server that %s', async (_case, address, code) => {
  const baseURL = typeof address === 'string' ? address : address()
  expect((await commonPostRequest({ url: 'unknown', baseURL })).error).toMatchObject({ code, request: true })
})

test("replaces the phone's technical message about an unreachable server", async () => {
  const network = jest.spyOn(globalThis, 'fetch')
  network.mockRejectedValue(new Error('fetch failed: java.net.UnknownHostException: Unable to resolve host'))
  const { error } = await postToOperator('ask')
  network.mockRestore()
  expect(error).toEqual({ message: 'Network Error', code: 'ERR_NETWORK', request: true })
})

test('times out after 30 seconds if the server never replies', async () => {
  operator.responses.set('ask', 'silence')
  installFakeClock()
  const response = postToOperator('ask')
  await advanceSeconds(30)
  expect((await response).error).toEqual({ message: 'timeout', code: 'ECONNABORTED', request: true })
})

test('sends the login token only to its operator, and headers of the caller take precedence', async () => {
  operator.responses.set('ask', { body: { success: true } })
  processValues.loginData = { userData: { authToken: 'auth1' } }
  await postToOperator('ask')
  await postToOperator('ask', { header: { Authorization: 'Bearer own' } })
  await commonPostRequest({ url: 'ask', baseURL: `${operator.origin}/` })
  processValues.loginData = undefined
  await postToOperator('ask')
  expect(operator.requests.slice(-4).map((request) => request.authorization)).toEqual([
    'Bearer auth1',
    'Bearer own',
    undefined,
    undefined,
  ])
})

test('never logs passwords or tokens in memory, in the file or on the console', async () => {
  const output: unknown[] = []
  jest.spyOn(files, 'append').mockImplementation((_path, text) => void output.push(text))
  for (const method of ['log', 'warn'] as const)
    jest.spyOn(console, method).mockImplementation((...parts) => void output.push(parts))
  settings.logToConsole = true
  const secret = 'S3cr3t'
  const launch = { URL: `https://game.example/?clientParams=${secret}`, token: secret, userData: { authToken: secret } }
  operator.responses.set('ask', { status: 401, body: { data: launch } })
  await postToOperator('ask', {
    paramsData: { userName: 'marlow', password: secret, currPass: secret, securityCode: secret, sessionId: secret },
    header: { Authorization: `Bearer ${secret}` },
  })
  settings.logToConsole = false
  jest.restoreAllMocks()
  const all = JSON.stringify([output, apiLogger.getAllLogs()])
  expect(all).toContain('marlow')
  expect(all).toContain('[API REQUEST]')
  expect(all).toContain('[API ERROR]')
  expect(all).not.toContain(secret)
})
