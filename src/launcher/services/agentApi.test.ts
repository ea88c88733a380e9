import { files } from '#platform/files'
import { processValues } from '#shared/processValues'
import { settings } from '#shared/settings'
import { fakeClock, freshDevice, passSeconds, startOperator } from '../testing/startOperator'
import { apiLogger, commonPostRequest } from './agentApi'

let operator: Awaited<ReturnType<typeof startOperator>>
beforeAll(async () => {
  freshDevice()
  operator = await startOperator()
})
afterAll(() => operator.stop())
afterEach(() => jest.useRealTimers())

const post = (url: string, more = {}) => commonPostRequest({ url, baseURL: `${operator.origin}/api/`, ...more })

test.each([
  ['a body', { body: { success: true, data: {} } }, { success: { success: true, data: {} }, error: null }],
  ['no body', {}, { success: null, error: null }],
  [
    'an error status with a code in words',
    { status: 401, body: { errorCode: null, firstCode: '132' } },
    { success: null, error: expect.objectContaining({ errorCode: 132, request: true }) },
  ],
  [
    'an error status without a code',
    { status: 500 },
    { success: null, error: expect.not.objectContaining({ errorCode: 0 }) },
  ],
])('the answer to %s never throws', async (_what, answer, result) => {
  operator.answers.set('ask', answer)
  expect(await post('ask')).toEqual(result)
})

test('a server that is not there and an address that is not known are failures without a response', async () => {
  expect((await commonPostRequest({ url: 'ask', baseURL: 'http://127.0.0.1:1/' })).error?.response).toBeUndefined()
  const seen = operator.seen.length
  expect((await commonPostRequest({ url: 'loginAction' })).error?.message).toBe('No server address')
  expect(operator.seen).toHaveLength(seen)
})

test.each([
  ['that is not there', 'http://127.0.0.1:1/', 'ERR_NETWORK'],
  ['that refuses', () => `${operator.origin}/api/`, 'ERR_BAD_REQUEST'],
])('a server %s is named by its code', async (_which, address, code) => {
  const baseURL = typeof address === 'string' ? address : address()
  expect((await commonPostRequest({ url: 'unknown', baseURL })).error).toMatchObject({ code, request: true })
})

test("what a phone's own network says of a server that is not there reaches no player", async () => {
  const network = jest.spyOn(globalThis, 'fetch')
  network.mockRejectedValue(new Error('fetch failed: java.net.UnknownHostException: Unable to resolve host'))
  const { error } = await post('ask')
  network.mockRestore()
  expect(error).toEqual({ message: 'Network Error', code: 'ERR_NETWORK', request: true })
})

test('a server that accepts and never answers costs 30 seconds', async () => {
  operator.answers.set('ask', 'silence')
  fakeClock()
  const answer = post('ask')
  await passSeconds(30)
  expect((await answer).error).toEqual({ message: 'timeout', code: 'ECONNABORTED', request: true })
})

test('the login token goes to its operator alone, and a header of the caller comes first', async () => {
  operator.answers.set('ask', { body: { success: true } })
  processValues.loginData = { userData: { authToken: 'auth1' } }
  await post('ask')
  await post('ask', { header: { Authorization: 'Bearer own' } })
  await commonPostRequest({ url: 'ask', baseURL: `${operator.origin}/` })
  processValues.loginData = undefined
  await post('ask')
  expect(operator.seen.slice(-4).map((one) => one.authorization)).toEqual([
    'Bearer auth1',
    'Bearer own',
    undefined,
    undefined,
  ])
})

test('no password and no token reaches the list, the file or the console', async () => {
  const written: unknown[] = []
  jest.spyOn(files, 'append').mockImplementation((_path, text) => void written.push(text))
  jest.spyOn(console, 'warn').mockImplementation((...parts) => void written.push(parts))
  settings.logToConsole = true
  const secret = 'S3cr3t'
  const launch = { URL: `https://game.example/?clientParams=${secret}`, token: secret, userData: { authToken: secret } }
  operator.answers.set('ask', { status: 401, body: { data: launch } })
  await post('ask', {
    paramsData: { userName: 'marlow', password: secret, currPass: secret, securityCode: secret, sessionId: secret },
    header: { Authorization: `Bearer ${secret}` },
  })
  settings.logToConsole = false
  jest.restoreAllMocks()
  const all = JSON.stringify([written, apiLogger.getAllLogs()])
  expect(all).toContain('marlow')
  expect(all).toContain('[API ERROR]')
  expect(all).not.toContain(secret)
})
