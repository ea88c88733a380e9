import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { settings } from '#shared/settings'
import { StaticKey } from '../core/StaticKey'

export type SeenRequest = { action: string; body: Record<string, unknown>; authorization: string | undefined }
/** "silence" accepts the request and never answers; `after` are the milliseconds that a slow line takes. */
export type Answer = { status?: number; body?: unknown; after?: number } | 'silence'

/** The device of one test file: what it keeps can be read, and it writes no console lines. */
export function freshDevice() {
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

/** An operator's server: `answers` says what each action gets, `seen` tells what has come. */
export async function startOperator() {
  const seen: SeenRequest[] = []
  const answers = new Map<string, Answer | (() => Answer)>()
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

const realTimeout = setTimeout
const TURNS = 10

/**
 * Lets requests to a server in this process finish, whatever the clock of the test says. Both ends move with the turns
 * of the event loop, so on a busy machine this takes longer and is still enough.
 */
export async function settle(milliseconds = 40) {
  for (let turn = 0; turn < TURNS; turn++) await new Promise<void>((done) => realTimeout(done, milliseconds / TURNS))
}

/** Moves a fake clock on second by second, with time for requests in between. */
export async function passSeconds(seconds: number) {
  await settle()
  for (let second = 0; second < seconds; second++) {
    await settle(30)
    jest.advanceTimersByTime(1000)
  }
  await settle()
}

/** Only what a rule of ours waits for is faked; requests go their real way. */
export const fakeClock = () =>
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'clearImmediate', 'queueMicrotask', 'performance'] })
