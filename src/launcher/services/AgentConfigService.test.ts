/*
 * Runs `AgentConfigService.load` against a fake operator with a fake clock and storage, and checks
 * both its result and the requests it sent. One server plays all hosts: `/a/` and `/b/` are the
 * domains that offer the root file, and `/c/` is the host that the root file names for the client
 * configuration. Tests with delays start `load` without awaiting it, move the clock past the
 * pauses and timeouts, and then await the result. The service keeps a late client configuration in
 * a module variable that `beforeEach` does not reset, so a test that produces one also has to use
 * it up with a second `load`.
 */
import { settings } from '#shared/settings'
import { environment } from '../core/environment'
import { StaticKey } from '../core/StaticKey'
import {
  type FakeResponse,
  installFakeClock,
  installFakeStorage,
  advanceSeconds,
  startFakeOperator,
  waitForRequests,
} from '../testing/fakeOperator'
import { AgentConfigService } from './AgentConfigService'

const storedValues = installFakeStorage()
let operator: Awaited<ReturnType<typeof startFakeOperator>>
beforeAll(async () => {
  operator = await startFakeOperator()
})
afterAll(() => operator.stop())
// The domains are set here because the operator's origin is known only after `beforeAll`. `load`
// writes `CLIENT_CONFIG_MODEL` and the stored root configuration, so both are cleared, or one
// test's result would change the next test's requests.
beforeEach(() => {
  installFakeClock()
  storedValues.clear()
  operator.responses.clear()
  operator.requests.length = 0
  StaticKey.CLIENT_CONFIG_MODEL = undefined
  environment.multiDomainConfig = { root_url: `${operator.origin}/a/`, future_root_list: [`${operator.origin}/b/`] }
})
afterEach(() => jest.useRealTimers())

/**
 * The maintenance flag is text here, so `load` has to parse it: the non-empty string 'false' would
 * count as true in a plain condition.
 */
const clientConfig = {
  services: { clientBaseUrl: 'http://agent.example/api/' },
  maintenanceDetails: { isUnderMaintenance: 'false' },
}
/**
 * A function, because `operator` is still undefined when the file is evaluated. The service joins
 * the two values to `/c/client.json`.
 */
const createRootConfig = () => ({ root_url: `${operator.origin}/c/`, client_config_path: 'client.json' })
const getRequestedActions = () => operator.requests.map((request) => request.action)

test.each<[string, FakeResponse]>([
  ['an error', { status: 500 }],
  ['nothing', {}],
  ['a web page', { body: '<!doctype html>' }],
  ['an error message', { body: { error: 'blocked' } }],
])('requests the configuration again from a domain whose first reply contains %s', async (_case, firstResponse) => {
  // Some servers send the configuration as text.
  const rootResponses = [firstResponse, { body: JSON.stringify(createRootConfig()) }]
  operator.responses
    .set('/a/root', () => rootResponses.shift() ?? { status: 500 })
    .set('/c/client.json', { body: clientConfig })
  const load = new AgentConfigService().load('root')
  await advanceSeconds(2)
  // The unusable reply arrives at once, but the 3-second pause after an attempt still applies, so
  // there is no second request after 2 seconds.
  expect(getRequestedActions()).toEqual(['/a/root'])
  await advanceSeconds(1)
  expect(await load).toEqual({ clientConfig, isUnderMaintenance: false, cdnBaseUrl: `${operator.origin}/a/` })
  expect(getRequestedActions()).toEqual(['/a/root', '/a/root', '/c/client.json'])
  expect(StaticKey.CLIENT_CONFIG_MODEL).toEqual(clientConfig)
  // The second root reply was JSON text, yet the parsed object is what gets stored for the next
  // start.
  expect(JSON.parse(storedValues.get('rootConfig') ?? '')).toEqual(createRootConfig())
})

// A silent domain takes 15 seconds: three attempts of 3 seconds each, plus a 3-second pause after
// the first two. The last attempt has no pause, so `/b/root` is requested right at 15 seconds, and
// both domains have failed at 30.
test('requests the configuration from the next domain if one does not respond for 15 seconds', async () => {
  operator.responses.set('/a/root', 'silence').set('/b/root', 'silence')
  const load = new AgentConfigService().load('root')
  await advanceSeconds(15)
  expect(getRequestedActions()).toEqual(['/a/root', '/a/root', '/a/root', '/b/root'])
  await advanceSeconds(15)
  expect(await load).toEqual({ isUnderMaintenance: false, allDomainsFailed: true })
  expect(storedValues.size).toBe(0)
})

// The root file arrives after 4 seconds, during the pause that follows the first attempt, and is
// still accepted. The client request starts then, times out at 7 seconds and is answered at 8, too
// late for the first load but kept for the next one.
test('uses configuration files that arrive late on a slow connection', async () => {
  operator.responses
    .set('/a/root', { body: createRootConfig(), delayMs: 4000 })
    .set('/c/client.json', { body: clientConfig, delayMs: 4000 })
  const firstLoad = new AgentConfigService().load('root')
  await advanceSeconds(8)
  expect(await firstLoad).toMatchObject({ clientConfigFailed: true })
  expect(getRequestedActions()).toEqual(['/a/root', '/c/client.json'])
  // A new instance still finds the late configuration, because it belongs to the module. The root
  // file takes another 4 seconds, so the configuration is about 4 seconds old when used, well
  // below the limit of 60.
  const secondLoad = new AgentConfigService().load('root')
  await advanceSeconds(5)
  expect(await secondLoad).toMatchObject({ clientConfig })
})

// The late reply arrives at 4 seconds and the second load starts at 5 seconds plus `laterSeconds`.
// In the second case its age is therefore about 61 seconds, just over the limit. In the first case
// it is never kept, because it fails the validity check.
test.each<[string, unknown, laterSeconds: number]>([
  ['contained no server', { services: {} }, 0],
  ['is more than a minute old', clientConfig, 60],
])('requests the client configuration again if the late one %s', async (_case, body, laterSeconds) => {
  operator.responses.set('/a/root', { body: createRootConfig() }).set('/c/client.json', { body, delayMs: 4000 })
  const firstLoad = new AgentConfigService().load('root')
  await advanceSeconds(5)
  expect(await firstLoad).toMatchObject({ clientConfigFailed: true })
  jest.advanceTimersByTime(laterSeconds * 1000)
  // Differs from the late reply in its maintenance flag, so the result shows which of the two was
  // used.
  const closed = { ...clientConfig, maintenanceDetails: { isUnderMaintenance: true } }
  operator.responses.set('/c/client.json', { body: closed })
  expect(await new AgentConfigService().load('root')).toMatchObject({ isUnderMaintenance: true })
})

const storeRootConfig = (rootConfig: unknown) => storedValues.set('rootConfig', JSON.stringify(rootConfig))

// The load ends after 1.5 seconds, when the slower file arrives; one request after the other would
// take 2.5. Exactly two requests also prove that the early reply is used and not fetched again.
test('requests both files at the same time if the root configuration is stored', async () => {
  storeRootConfig(createRootConfig())
  operator.responses
    .set('/a/root', { body: createRootConfig(), delayMs: 1000 })
    .set('/c/client.json', { body: clientConfig, delayMs: 1500 })
  const load = new AgentConfigService().load('root')
  await waitForRequests()
  // Sorted, because the two requests start independently and their order does not matter.
  expect(getRequestedActions().sort()).toEqual(['/a/root', '/c/client.json'])
  await advanceSeconds(1)
  jest.advanceTimersByTime(500)
  await waitForRequests()
  expect(await load).toMatchObject({ clientConfig })
  expect(operator.requests).toHaveLength(2)
})

// The first response answers the early request and the second answers the repeated one. All cases
// must finish within 2 seconds, so a silent early request may not use up the 3-second timeout, and
// an error from the second request may not discard a first one that is still running.
test.each<[string, first: FakeResponse, second: FakeResponse]>([
  ['fails', { status: 500 }, { body: clientConfig }],
  ['returns no server', { body: { services: {} } }, { body: clientConfig }],
  ['gets no response', 'silence', { body: clientConfig }],
  ['is slow, and uses the first response', { body: clientConfig, delayMs: 2000 }, 'silence'],
  [
    'is slow, and uses the first response if the second is an error',
    { body: clientConfig, delayMs: 2000 },
    { status: 503 },
  ],
])('requests the client configuration again if the early request %s', async (_case, ...clientResponses) => {
  storeRootConfig(createRootConfig())
  operator.responses
    .set('/a/root', { body: createRootConfig() })
    .set('/c/client.json', () => clientResponses.shift() ?? { status: 500 })
  const load = new AgentConfigService().load('root')
  await advanceSeconds(2)
  expect(await load).toMatchObject({ clientConfig })
  expect(getRequestedActions().sort()).toEqual(['/a/root', '/c/client.json', '/c/client.json'])
})

// The old file names a valid server, so only the comparison of the two URLs keeps it from being
// used.
test('ignores the client configuration of the last start if its URL has changed', async () => {
  storeRootConfig({ ...createRootConfig(), client_config_path: 'old.json' })
  operator.responses
    .set('/a/root', { body: createRootConfig() })
    .set('/c/old.json', { body: { services: { clientBaseUrl: 'http://old.example/' } } })
    .set('/c/client.json', { body: clientConfig })
  expect(await new AgentConfigService().load('root')).toMatchObject({ clientConfig })
})

test.each([['text'], [{}], [{ root_url: 1 }]])('ignores the invalid stored root configuration %j', async (stored) => {
  storeRootConfig(stored)
  operator.responses.set('/a/root', { body: createRootConfig() }).set('/c/client.json', { body: clientConfig })
  expect(await new AgentConfigService().load('root')).toMatchObject({ clientConfig })
  // This order is not sorted: without a valid stored file there is no early request, so the client
  // request has to follow the root reply.
  expect(getRequestedActions()).toEqual(['/a/root', '/c/client.json'])
})

// The first usable root file is final, so `/b/root` is never requested, and `cdnBaseUrl` is
// returned even though the load failed.
test.each<[string, FakeResponse]>([
  ['contains no server', { body: { services: {} } }],
  ['uses another protocol', { body: { services: { clientBaseUrl: 'ftp://agent.example/' } } }],
  ['is not JSON', { body: 'oops' }],
  ['is missing', { status: 404 }],
])('does not try the next domain if the client configuration %s', async (_case, response) => {
  operator.responses.set('/a/root', { body: createRootConfig() }).set('/c/client.json', response)
  const load = new AgentConfigService().load('root')
  await advanceSeconds(1)
  expect(await load).toMatchObject({ clientConfigFailed: true, cdnBaseUrl: `${operator.origin}/a/` })
  expect(getRequestedActions()).toEqual(['/a/root', '/c/client.json'])
})

// Neither the stored nor the received root file yields a permitted URL, so no client request is
// sent, early or later.
test('rejects a configuration with http URLs in a release', async () => {
  storeRootConfig(createRootConfig())
  operator.responses.set('/a/root', { body: createRootConfig() })
  settings.allowPlainAddresses = false
  const load = new AgentConfigService().load('root')
  await advanceSeconds(1)
  // Restored only after the load has checked the received URL, but before the expectations, so
  // that a failing one cannot leave the setting changed for other tests.
  settings.allowPlainAddresses = true
  expect(await load).toMatchObject({ clientConfigFailed: true })
  expect(getRequestedActions()).toEqual(['/a/root'])
})
