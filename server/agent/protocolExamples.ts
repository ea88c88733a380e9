import type { LobbyExample } from '../lobby/protocolExamples'
import { startServer } from '../index'
import type { AgentAction } from './AgentService'

/** A new account, which has no security code yet. */
const NAME = 'setup.ada'
const encodeBase64 = (text: string) => Buffer.from(text).toString('base64')
const [PASSWORD, NEW_PASSWORD] = [encodeBase64('Passw0rd!'), encodeBase64('Passw0rd!2')]

/** The requests from sign-in to sign-out, in the order in which they are sent. */
const REQUESTS: Record<AgentAction, [text: string, body: object]> = {
  loginAction: [
    'Signs in; the password is sent as Base64. `token` authorises the requests below, `authToken` the next auto-login. With `securityEnable` the account can only play after sending its security code, unless it is a demo account.',
    { userName: NAME, password: PASSWORD },
  ],
  securityUpdateAction: [
    'Sets the security code of an account that has none (`securityExist` is false).',
    { securityCode: '482915', confirmSecurityCode: '482915' },
  ],
  validateSecurityCodeAction: [
    'Sends the security code. The third wrong one in a row blocks the account.',
    { securityCode: '482915' },
  ],
  changePassAction: [
    'Changes the password. The launcher asks for this at sign-in if `passwordUpdate` is false.',
    { currPass: PASSWORD, newPass: NEW_PASSWORD, conPass: NEW_PASSWORD },
  ],
  autoLoginAction: [
    'Signs in again with the last `authToken`, without a password. This ends the earlier game sessions.',
    { userName: NAME, authToken: '<token>' },
  ],
  gameLaunchAction: [
    'Launches a game. `clientParams` in the URL is JSON: `sessionId` authorises all connections below, `serverConfig` has the address of the lobby.',
    {},
  ],
  heartBeatAction: [
    'Returns a new `token` for the next request. The old one stays valid until a heartbeat is sent with a newer one.',
    {},
  ],
  logoutAction: ['Signs out, which ends all tokens and game sessions of this sign-in.', {}],
}

type Answer = { data?: { token?: string; authToken?: string } }

/** Replaces the tokens, which differ in each run. */
const hideTokens = (answer: Answer) =>
  JSON.parse(JSON.stringify(answer).replaceAll(/[0-9a-f]{48}(?![0-9a-f])/g, '<token>')) as Answer

/** Signs a player in and out on a real server, and returns the messages for PROTOCOL.md. */
export async function recordSignInExamples(): Promise<LobbyExample[]> {
  const server = await startServer({ tables: [], tournaments: [], changesPerSecond: 0 })
  let [token, authToken] = ['', '']
  try {
    const examples: LobbyExample[] = []
    for (const [name, [text, body]] of Object.entries(REQUESTS)) {
      const headers = { Authorization: `Bearer ${token}` }
      const response = await fetch(`${server.url}/agent/${name}`, {
        method: 'POST',
        headers,
        body: JSON.stringify(body).replace('<token>', authToken),
      })
      const answer = (await response.json()) as Answer
      token = answer.data?.token ?? token
      authToken = answer.data?.authToken ?? authToken
      examples.push({ name, text, sent: [body, hideTokens(answer)] })
    }
    return examples
  } finally {
    await server.close()
  }
}
