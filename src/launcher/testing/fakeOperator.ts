import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { StaticKey } from '../core/StaticKey'

export type RecordedRequest = { action: string; body: Record<string, unknown>; authorization: string | undefined }
/** "silence" accepts the request but never responds. `delayMs` delays the response. */
export type FakeResponse = { status?: number; body?: unknown; delayMs?: number } | 'silence'

/** Replaces the browser's storage with an empty one. Returns the stored values. */
export function installFakeStorage() {
  const texts = new Map<string, string>()
  const createWebStorage = (values: Map<string, string>) => ({
    getItem: (key: string) => values.get(key) ?? null,
    setItem: (key: string, text: string) => void values.set(key, text),
    removeItem: (key: string) => void values.delete(key),
  })
  Object.assign(globalThis, { localStorage: createWebStorage(texts), sessionStorage: createWebStorage(new Map()) })
  return texts
}

/**
 * Starts a fake operator server, and makes the launcher use it. `responses` contains the response to each action, and
 * `requests` records what was sent.
 */
export async function startFakeOperator() {
  const requests: RecordedRequest[] = []
  const responses = new Map<string, FakeResponse | (() => FakeResponse)>()
  const server = createServer((request, response) => {
    let text = ''
    request.on('data', (chunk: Buffer) => (text += chunk.toString()))
    request.on('end', () => {
      const action = (request.url ?? '').replace('/api/', '').replace(/\?.*/, '')
      const body = (text ? JSON.parse(text) : {}) as Record<string, unknown>
      requests.push({ action, body, authorization: request.headers.authorization })
      const configured = responses.get(action) ?? { status: 404 }
      const fakeResponse = typeof configured === 'function' ? configured() : configured
      if (fakeResponse === 'silence') return
      const sendResponse = () => {
        response.writeHead(fakeResponse.status ?? 200, { 'Content-Type': 'application/json' })
        response.end(fakeResponse.body === undefined ? '' : JSON.stringify(fakeResponse.body))
      }
      if (fakeResponse.delayMs) setTimeout(sendResponse, fakeResponse.delayMs)
      else sendResponse()
    })
  })
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
  const origin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`
  StaticKey.CLIENT_CONFIG_MODEL = { services: { clientBaseUrl: `${origin}/api/` } }
  const stop = () => {
    server.closeAllConnections()
    server.close()
  }
  return { origin, requests, responses, stop }
}

const realSetTimeout = setTimeout
const EVENT_LOOP_TURNS = 10

/**
 * Waits long enough for requests to a server in the same process to finish, even with a fake clock. Splits the time
 * into several turns of the event loop, because one turn isn't always enough on a slow machine.
 */
export async function waitForRequests(milliseconds = 40) {
  for (let turn = 0; turn < EVENT_LOOP_TURNS; turn++)
    await new Promise<void>((resolve) => realSetTimeout(resolve, milliseconds / EVENT_LOOP_TURNS))
}

/** Advances a fake clock second by second, and lets requests finish in between. */
export async function advanceSeconds(seconds: number) {
  await waitForRequests()
  for (let second = 0; second < seconds; second++) {
    await waitForRequests(30)
    jest.advanceTimersByTime(1000)
  }
  await waitForRequests()
}

/** Fakes the timers of the app, but not those that real network requests need. */
export const installFakeClock = () =>
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'clearImmediate', 'queueMicrotask', 'performance'] })
