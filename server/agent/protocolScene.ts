import type { LobbyExample } from '../lobby/protocolScene'
import { startServer } from '../index'

const NAME = 'code.ada'
const base64 = (text: string) => Buffer.from(text).toString('base64')

/** What a client asks before it can play, in this order. */
const REQUESTS: Record<string, [text: string, body: object]> = {
  loginAction: [
    'Signs in; the password travels as Base64. `token` opens the requests below, `authToken` the next start. With `securityEnable` the account plays only after its security code, unless it is a demo account.',
    { userName: NAME, password: base64('Passw0rd!') },
  ],
  validateSecurityCodeAction: [
    'Gives the security code. The third wrong one in a row blocks the account.',
    { securityCode: '482915' },
  ],
  gameLaunchAction: [
    'Opens a game. `clientParams` in the address is JSON: `sessionId` opens all connections below, `serverConfig` says where the lobby is.',
    {},
  ],
  heartBeatAction: [
    'Brings a new `token`, which the next request has to carry. The old one lives for one beat more.',
    {},
  ],
  logoutAction: ['Ends the sign-in, its tokens and its games.', {}],
}

type Answer = { data?: { token?: string } }

/** Tokens mean nothing to the reader, and differ each time. */
const readable = (answer: Answer) =>
  JSON.parse(JSON.stringify(answer).replaceAll(/[0-9a-f]{48}(?![0-9a-f])/g, '<token>')) as Answer

/** A player signs in, plays and leaves, so that the document shows what is really sent. */
export async function playSignInScene(): Promise<LobbyExample[]> {
  const server = await startServer({ tables: [], tournaments: [], changesPerSecond: 0 })
  let token = ''
  try {
    const examples: LobbyExample[] = []
    for (const [name, [text, body]] of Object.entries(REQUESTS)) {
      const headers = { Authorization: `Bearer ${token}` }
      const response = await fetch(`${server.url}/agent/${name}`, {
        method: 'POST',
        headers,
        body: JSON.stringify(body),
      })
      const answer = (await response.json()) as Answer
      token = answer.data?.token ?? token
      examples.push({ name, text, sent: [body, readable(answer)] })
    }
    return examples
  } finally {
    await server.close()
  }
}
