import { settings } from '#shared/settings'
import { type Answer, fakeClock, freshDevice, passSeconds, settle, startOperator } from '../testing/startOperator'
import { takeNews } from './takeNews'

let operator: Awaited<ReturnType<typeof startOperator>>
beforeAll(async () => {
  freshDevice()
  operator = await startOperator()
  settings.isAgent = false
  settings.launcherApiUrl = `${operator.origin}/api/`
  settings.versionFileUrl = `${operator.origin}/version`
})
afterAll(() => operator.stop())
beforeEach(() => {
  operator.answers.clear()
  operator.seen.length = 0
})
afterEach(() => jest.useRealTimers())

const open = (apk = {}) => ({ body: { success: true, data: [{ message: 'Live Mode', appVersionUpdate: { apk } }] } })
const asked = () => operator.seen.filter(({ action }) => action === 'maintenanceMode')

test.each<[string, Answer]>([
  ['another message', { body: { data: [{ message: 'live mode' }] } }],
  ['no entry', { body: { data: [] } }],
  ['nothing', {}],
])('a house that answers with %s is closed', async (_what, answer) => {
  operator.answers.set('maintenanceMode', answer)
  expect(await takeNews()).toBe('maintenance')
})

test('a silent house counts as unreachable after six tries, and that within 30 seconds', async () => {
  operator.answers.set('maintenanceMode', 'silence')
  fakeClock()
  const heard = jest.fn()
  void takeNews().then(heard)
  await passSeconds(25)
  expect(heard.mock.calls).toEqual([['configError']])
  expect(asked()).toHaveLength(6)
})

test('a house that always takes four seconds is heard', async () => {
  operator.answers.set('maintenanceMode', { ...open(), after: 4000 })
  fakeClock()
  const heard = jest.fn()
  void takeNews().then(heard)
  await passSeconds(5)
  expect(heard.mock.calls).toEqual([[expect.objectContaining({ version: '' })]])
})

test.each([
  ['the house', { version: '1.2', forceUpgrade: true }, { versionName: '1.1.9' }, { version: '1.2', isForced: true }],
  ['the file', { version: 1.2 }, { versionName: '1.10', whatsNew: 'New' }, { version: '1.10', releaseNotes: ['New'] }],
  ['neither', {}, 'broken', { version: '', isForced: false }],
  [
    'a file written without care',
    { version: null, forceUpgrade: 'false' },
    { versionName: 1.2, whatsNew: ['New', 3] },
    { version: '1.2', releaseNotes: ['New\n3'], isForced: false },
  ],
  [
    'a house that writes without care',
    { version: 1.2, releaseNote: 'New', forceUpgrade: 'true' },
    { versionName: null },
    { version: '1.2', releaseNotes: ['New'], isForced: true },
  ],
])('the higher of two versions counts, here that of %s', async (_whose, apk, file, offer) => {
  operator.answers.set('maintenanceMode', open(apk)).set('/version', { body: file })
  expect(await takeNews()).toMatchObject(offer)
})

test('a version file that never comes holds up the start for three seconds', async () => {
  operator.answers.set('maintenanceMode', open({ version: '1.2' })).set('/version', 'silence')
  fakeClock()
  const heard = jest.fn()
  void takeNews().then(heard)
  await settle()
  expect(heard).not.toHaveBeenCalled()
  await passSeconds(3)
  expect(heard.mock.calls).toEqual([[expect.objectContaining({ version: '1.2' })]])
})
