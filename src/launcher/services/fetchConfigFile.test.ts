import { advanceSeconds, type FakeResponse, installFakeClock, startFakeOperator } from '../testing/fakeOperator'
import { fetchConfigFile, prefetchConfigFile } from './fetchConfigFile'

let operator: Awaited<ReturnType<typeof startFakeOperator>>
beforeAll(async () => {
  operator = await startFakeOperator()
})
afterAll(() => operator.stop())
beforeEach(() => {
  Reflect.deleteProperty(globalThis, 'prefetchedConfigFile') // as in a new page
  operator.requests.length = 0
  let version = 0
  operator.responses.set('/root', () => ({ body: ++version }))
})

const fetchVersion = () => fetchConfigFile(`${operator.origin}/root`)

test('uses a prefetched file once, and requests it again after that', async () => {
  prefetchConfigFile(`${operator.origin}/root`)
  expect(await fetchVersion()).toBe(1)
  expect(operator.requests).toHaveLength(1)
  expect(await fetchVersion()).toBe(2)
})

test.each<[string, FakeResponse]>([
  ['has failed', { status: 500 }],
  ['gets no response', 'silence'],
])('requests the file again if the prefetch %s', async (_case, firstResponse) => {
  installFakeClock()
  const responses = [firstResponse, { body: 1 }]
  operator.responses.set('/root', () => responses.shift() ?? {})
  prefetchConfigFile(`${operator.origin}/root`)
  const version = fetchVersion()
  await advanceSeconds(1)
  jest.useRealTimers()
  expect(await version).toBe(1)
})

test('ignores a prefetched file with another URL', async () => {
  operator.responses.set('/old', { body: 'old' })
  prefetchConfigFile(`${operator.origin}/old`)
  expect(await fetchVersion()).toBe(1)
})

test('prefetches nothing after the app has requested its first file', async () => {
  await fetchVersion()
  prefetchConfigFile(`${operator.origin}/root`)
  expect(await fetchVersion()).toBe(2)
  expect(operator.requests).toHaveLength(2)
})
