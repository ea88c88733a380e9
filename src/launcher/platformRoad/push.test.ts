import type { Push, PushMessage } from '#platform/push.types'
import { settings } from '#shared/settings'
import { FirebasePushNotificationService } from './FirebasePushNotificationService'

const settled = () => new Promise(setImmediate)

/** A phone whose tokens are numbered, with a record of what it was asked. */
function startPhone(more: Partial<Push> = {}) {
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

test('each sign-in sends a new token, and a message in front is shown once', async () => {
  const { service, asked, arrive } = startPhone()
  await settled()
  expect(await service.regenerateToken()).toBe('token2')
  arrive({ title: 'Sunday', body: 'Starts at eight' })
  arrive({})
  expect(asked).toEqual(['channel', 'delete', 'Sunday: Starts at eight', 'Brenvale: New notification'])
})

test.each<[string, Partial<Push>]>([
  ['without the project file', { fetchToken: () => Promise.reject(new Error('no project')) }],
  ['of a player who wants no messages', { requestPermission: async () => false }],
  ['whose system never answers', { fetchToken: () => new Promise(() => {}) }],
])('a phone %s signs in without a token', async (_which, more) => {
  jest.useFakeTimers({ doNotFake: ['setImmediate'] })
  const { service } = startPhone(more)
  const token = service.regenerateToken()
  await jest.advanceTimersByTimeAsync(5000)
  expect(await token).toBe('')
})

test('among agents the phone is not even asked', async () => {
  settings.isAgent = true
  const { asked } = startPhone()
  await settled()
  settings.isAgent = false
  expect(asked).toEqual([])
})
