import type { Push, PushMessage } from '#platform/push.types'
import { settings } from '#shared/settings'
import { FirebasePushNotificationService } from './FirebasePushNotificationService'

const flushPromises = () => new Promise(setImmediate)

/** Creates a fake phone that numbers its tokens and records the calls. */
function createFakePhone(more: Partial<Push> = {}) {
  const asked: string[] = []
  let report: (message: PushMessage) => void = () => {}
  let tokens = 0
  const note = (what: string) => async () => void asked.push(what)
  const phone: Push = {
    createChannel: note('channel'),
    requestPermission: async () => true,
    fetchToken: async () => `token${++tokens}`,
    deleteToken: note('delete'),
    show: async ({ title, body }) => void asked.push(`${title}: ${body}`),
    onMessage: (listener) => void (report = listener),
    ...more,
  }
  return {
    service: new FirebasePushNotificationService(phone),
    asked,
    arrive: (message: PushMessage) => report(message),
  }
}

beforeAll(() => {
  settings.logToConsole = false
  settings.isAgent = false
})
afterEach(() => jest.useRealTimers())

test('each sign-in gets a new push token, and a message that arrives while the app is open is shown once', async () => {
  const { service, asked, arrive } = createFakePhone()
  await flushPromises()
  expect(await service.regenerateToken()).toBe('token2')
  arrive({ title: 'Sunday', body: 'Starts at eight' })
  arrive({})
  expect(asked).toEqual(['channel', 'delete', 'Sunday: Starts at eight', 'Brenvale: New notification'])
})

test.each<[string, Partial<Push>]>([
  ['the project file is missing', { fetchToken: () => Promise.reject(new Error('no project')) }],
  ['the player declines notifications', { requestPermission: async () => false }],
  ['the system never responds', { fetchToken: () => new Promise(() => {}) }],
])('signs in without a push token if %s', async (_which, more) => {
  jest.useFakeTimers({ doNotFake: ['setImmediate'] })
  const { service } = createFakePhone(more)
  const token = service.regenerateToken()
  await jest.advanceTimersByTimeAsync(5000)
  expect(await token).toBe('')
})

test('does not register for push messages if the players belong to agents', async () => {
  settings.isAgent = true
  const { asked } = createFakePhone()
  await flushPromises()
  settings.isAgent = false
  expect(asked).toEqual([])
})
