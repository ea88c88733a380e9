/*
 * Checks the push service with a fake phone in place of the real platform module.
 * `createFakePhone` passes the phone to a new service and records what the service asks of it,
 * while `receive` plays the part of an incoming message. Some work starts on creation without
 * being awaited, so tests call `flushPromises` before they look at the calls.
 */
import type { Push, PushMessage } from '#platform/push.types'
import { settings } from '#shared/settings'
import { FirebasePushNotificationService } from './FirebasePushNotificationService'

const flushPromises = () => new Promise(setImmediate)

/** Creates a fake phone that numbers its tokens and records the calls. */
function createFakePhone(overrides: Partial<Push> = {}) {
  const calls: string[] = []
  // Does nothing until the service registers its own listener through `onMessage`.
  let report: (message: PushMessage) => void = () => {}
  let tokens = 0
  const record = (call: string) => async () => void calls.push(call)
  const phone: Push = {
    createChannel: record('channel'),
    requestPermission: async () => true,
    // The numbers show whether a token is new or an earlier one.
    fetchToken: async () => `token${++tokens}`,
    deleteToken: record('delete'),
    show: async ({ title, body }) => void calls.push(`${title}: ${body}`),
    onMessage: (listener) => void (report = listener),
    ...overrides,
  }
  return {
    service: new FirebasePushNotificationService(phone),
    calls,
    receive: (message: PushMessage) => report(message),
  }
}

beforeAll(() => {
  settings.isAgent = false
})
afterEach(() => jest.useRealTimers())

test('each sign-in gets a new push token, and a message that arrives while the app is open is shown once', async () => {
  const { service, calls, receive } = createFakePhone()
  await flushPromises()
  // The number 2 shows that this isn't the phone's first token. The recorded 'delete' shows that
  // an old one was given up.
  expect(await service.regenerateToken()).toBe('token2')
  receive({ title: 'Sunday', body: 'Starts at eight' })
  // A message without a title and body is still shown, with default texts.
  receive({})
  expect(calls).toEqual(['channel', 'delete', 'Sunday: Starts at eight', 'Brenvale: New notification'])
})

test.each<[string, Partial<Push>]>([
  ['the project file is missing', { fetchToken: () => Promise.reject(new Error('no project')) }],
  ['the player declines notifications', { requestPermission: async () => false }],
  ['the system never responds', { fetchToken: () => new Promise(() => {}) }],
])('signs in without a push token if %s', async (_case, overrides) => {
  jest.useFakeTimers({ doNotFake: ['setImmediate'] })
  const { service } = createFakePhone(overrides)
  // The promise has to resolve even if the phone fails, because `autoLogin` awaits it without
  // catching errors.
  const token = service.regenerateToken()
  await jest.advanceTimersByTimeAsync(5000)
  expect(await token).toBe('')
})

test('does not register for push messages if the players belong to agents', async () => {
  settings.isAgent = true
  const { calls } = createFakePhone()
  await flushPromises()
  // The flag stays set until the pending promises have run, so a late registration would be
  // noticed too.
  settings.isAgent = false
  expect(calls).toEqual([])
})
