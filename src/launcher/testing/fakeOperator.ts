import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { settings } from '#shared/settings'
import { StaticKey } from '../core/StaticKey'

export type RecordedRequest = { action: string; body: Record<string, unknown>; authorization: string | undefined }
/** "silence" accepts the request but never responds. `after` delays the response by that many ms. */
export type FakeResponse = { status?: number; body?: unknown; after?: number } | 'silence'

/** Replaces the browser's storage with an empty one, and turns off console logging. Returns the stored values. */
export function installFakeStorage() {
  const texts = new Map<string, string>()
  const storeOf = (kept: Map<string, string>) => ({
    getItem: (key: string) => kept.get(key) ?? null,
    setItem: (key: string, text: string) => void kept.set(key, text),
    removeItem: (key: string) => void kept.delete(key),
  })
  Object.assign(globalThis, { localStorage: storeOf(texts), sessionStorage: storeOf(new Map()) })
  settings.logToConsole = false
  return texts
}

/** Starts a fake operator server. `answers` contains the response to each action, and `seen` records the requests. */
export async function startFakeOperator() {
  const seen: RecordedRequest[] = []
  const answers = new Map<string, FakeResponse | (() => FakeResponse)>()
  const server = createServer((request, response) => {
    let text = ''
    request.on('data', (piece: Buffer) => (text += piece.toString()))
    request.on('end', () => {
      const action = (request.url ?? '').replace('/api/', '').replace(/\?.*/, '')
      const body = (text ? JSON.parse(text) : {}) as Record<string, unknown>
      seen.push({ action, body, authorization: request.headers.authorization })
      const planned = answers.get(action) ?? { status: 404 }
      const answer = typeof planned === 'function' ? planned() : planned
      if (answer === 'silence') return
      const reply = () => {
        response.writeHead(answer.status ?? 200, { 'Content-Type': 'application/json' })
        response.end(answer.body === undefined ? '' : JSON.stringify(answer.body))
      }
      if (answer.after) setTimeout(reply, answer.after)
      else reply()
    })
  })
  await new Promise<void>((listening) => server.listen(0, '127.0.0.1', listening))
  const origin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`
  StaticKey.CLIENT_CONFIG_MODEL = { services: { clientBaseUrl: `${origin}/api/` } }
  const stop = () => {
    server.closeAllConnections()
    server.close()
  }
  return { origin, seen, answers, stop }
}

const realSetTimeout = setTimeout
const EVENT_LOOP_TURNS = 10

/**
 * Waits until requests to a server in this process have finished, even with a fake clock. Waits for several turns of
 * the event loop, so that the time is also long enough on a slow machine.
 */
export async function waitForRequests(milliseconds = 40) {
  for (let turn = 0; turn < EVENT_LOOP_TURNS; turn++)
    await new Promise<void>((done) => realSetTimeout(done, milliseconds / EVENT_LOOP_TURNS))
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
