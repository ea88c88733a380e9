/*
 * Runs `loadPlatformStatus` against a fake operator server and checks its three kinds of result:
 * 'maintenance', 'configError' and an update offer. A test sets the replies for the
 * 'maintenanceMode' action and, where needed, for '/version', and then reads the result or the
 * recorded requests. Tests about time limits switch to a fake clock, collect the result in
 * `onStatus`, and move the clock forward themselves.
 */
import { settings } from '#shared/settings'
import {
  type FakeResponse,
  installFakeClock,
  installFakeStorage,
  advanceSeconds,
  waitForRequests,
  startFakeOperator,
} from '../testing/fakeOperator'
import { loadPlatformStatus } from './loadPlatformStatus'

let operator: Awaited<ReturnType<typeof startFakeOperator>>
beforeAll(async () => {
  installFakeStorage()
  operator = await startFakeOperator()
  settings.isAgent = false
  settings.launcherApiUrl = `${operator.origin}/api/`
  settings.versionFileUrl = `${operator.origin}/version`
})
afterAll(() => operator.stop())
beforeEach(() => {
  // The server is shared by the tests, so replies and recorded requests of one test would
  // otherwise count in the next.
  operator.responses.clear()
  operator.requests.length = 0
})
afterEach(() => jest.useRealTimers())

const createLiveStatus = (apk = {}) => ({
  body: { success: true, data: [{ message: 'Live Mode', appVersionUpdate: { apk } }] },
})
const getMaintenanceRequests = () => operator.requests.filter(({ action }) => action === 'maintenanceMode')

// The message is compared exactly, so a different case is enough for maintenance. An empty list is
// still a response, but one without a status.
test.each<[string, FakeResponse]>([
  ['another message', { body: { data: [{ message: 'live mode' }] } }],
  ['no entry', { body: { data: [] } }],
])('reports maintenance if the server replies with %s', async (_case, response) => {
  operator.responses.set('maintenanceMode', response)
  expect(await loadPlatformStatus()).toBe('maintenance')
})

test('the maintenance check tries again after a proxy has replied with a web page or nothing', async () => {
  const responses: FakeResponse[] = [{ body: '<html></html>' }, {}, createLiveStatus({ version: '1.2' })]
  // Each request takes the next reply, so the version appears only if a third request is sent.
  operator.responses.set('maintenanceMode', () => responses.shift()!)
  expect(await loadPlatformStatus()).toMatchObject({ version: '1.2' })
})

test('the maintenance check gives up after six attempts, within 30 seconds', async () => {
  operator.responses.set('maintenanceMode', 'silence')
  installFakeClock()
  const onStatus = jest.fn()
  void loadPlatformStatus().then(onStatus)
  // Six timeouts of 3 s and five pauses of 1 s take 23 s, because no pause follows the last
  // attempt.
  await advanceSeconds(25)
  expect(onStatus.mock.calls).toEqual([['configError']])
  expect(getMaintenanceRequests()).toHaveLength(6)
})

// The first five attempts ignore the reported problem, and the sixth accepts it as a response
// without a status. The replies come at once, so only the five pauses of 1 s take time. Silence,
// in contrast, ends in 'configError'.
test('the maintenance check reports maintenance if the server reports an error at every attempt', async () => {
  operator.responses.set('maintenanceMode', { status: 503, body: { success: false, errorCode: 503 } })
  installFakeClock()
  const onStatus = jest.fn()
  void loadPlatformStatus().then(onStatus)
  await advanceSeconds(6)
  expect(onStatus.mock.calls).toEqual([['maintenance']])
  expect(getMaintenanceRequests()).toHaveLength(6)
})

// The first attempt times out after 3 s, but its reply arrives at 4 s. A second request would get
// its own reply 4 s after it was sent, so a result within 5 s can only come from the first.
test('the maintenance check accepts a reply that arrives after its attempt has timed out', async () => {
  operator.responses.set('maintenanceMode', { ...createLiveStatus(), delayMs: 4000 })
  installFakeClock()
  const onStatus = jest.fn()
  void loadPlatformStatus().then(onStatus)
  await advanceSeconds(5)
  expect(onStatus.mock.calls).toEqual([[expect.objectContaining({ version: '' })]])
})

// Each row has the `apk` entry of the server, the content of the version file, and the expected
// offer. Versions are compared part by part: 1.10 is newer than 1.2, although it is smaller as a
// decimal number.
test.each([
  [
    'that of the server',
    { version: '1.2', forceUpgrade: true },
    { versionName: '1.1.9' },
    { version: '1.2', isForced: true },
  ],
  [
    'that of the version file',
    { version: 1.2 },
    { versionName: '1.10', whatsNew: 'New' },
    { version: '1.10', releaseNotes: ['New'] },
  ],
  ['none if neither contains one', {}, 'broken', { version: '', isForced: false }],
  [
    'that of a version file with unexpected types',
    { version: null, forceUpgrade: 'false' },
    { versionName: 1.2, whatsNew: ['New', 3] },
    { version: '1.2', releaseNotes: ['New\n3'], isForced: false },
  ],
  [
    'that of a server reply with unexpected types',
    { version: 1.2, releaseNote: 'New', forceUpgrade: 'true' },
    { versionName: null },
    { version: '1.2', releaseNotes: ['New'], isForced: true },
  ],
])('offers the newest app version: %s', async (_case, apk, file, offer) => {
  operator.responses.set('maintenanceMode', createLiveStatus(apk)).set('/version', { body: file })
  expect(await loadPlatformStatus()).toMatchObject(offer)
})

test('the start-up waits at most three seconds for the version file', async () => {
  operator.responses.set('maintenanceMode', createLiveStatus({ version: '1.2' })).set('/version', 'silence')
  installFakeClock()
  const onStatus = jest.fn()
  void loadPlatformStatus().then(onStatus)
  // By now the status request has been sent, so what still holds up the result is the silent
  // version file.
  await waitForRequests()
  expect(onStatus).not.toHaveBeenCalled()
  await advanceSeconds(3)
  expect(onStatus.mock.calls).toEqual([[expect.objectContaining({ version: '1.2' })]])
})
