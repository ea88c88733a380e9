import { randomBytes, randomInt } from 'node:crypto'
import type { Accounts } from '../accounts'
import { AgentAccount, AGENT_ERRORS } from './AgentAccount'

type RequestBody = Record<string, unknown>
export type AgentReply = { status: number; body: object }

/** Requests that require a valid bearer token. */
type SignedInAction =
  | 'validateSecurityCodeAction'
  | 'securityUpdateAction'
  | 'changePassAction'
  | 'gameLaunchAction'
  | 'heartBeatAction'
  | 'logoutAction'
export type AgentAction = 'loginAction' | 'autoLoginAction' | SignedInAction

/** Maximum length of user names, which every table shows. The sign-in form has the same limit. */
const MAX_NAME_LENGTH = 30

const toText = (value: unknown) => (typeof value === 'string' ? value : '')
/** Creates a random token. It's hexadecimal, so that URLs can contain it without escaping. */
const createToken = () => randomBytes(24).toString('hex')
const decodeBase64 = (value: unknown) => Buffer.from(toText(value), 'base64').toString('utf8')

const createSuccessReply = (data?: object): AgentReply => ({
  status: 200,
  body: data ? { success: true, data } : { success: true },
})
const createErrorReply = (errorCode: number): AgentReply => ({ status: 200, body: { success: false, errorCode } })
const expiredReply: AgentReply = { status: 401, body: { success: false, errorCode: AGENT_ERRORS.sessionExpired } }

/** How long a used token can be exchanged again, in milliseconds, in case the response with the new tokens was lost. */
const AUTO_LOGIN_REPEAT_MS = 86_400_000

/**
 * A sign-in. `bearers` are the valid bearer tokens, newest last; `authToken` is for the next auto-login and for the
 * operator's pages.
 */
type SignIn = {
  account: AgentAccount
  bearers: string[]
  authToken: string
  /**
   * The token that the client exchanged for this sign-in, or "" if the player signed in with their password. In case
   * the response was lost, the client can use it again until `previousTokenExpiresAt` or until it uses a new token.
   */
  previousToken: string
  previousTokenExpiresAt: number
  gameSessions: string[]
  /** Whether the player has entered the security code, or doesn't need one. */
  mayPlay: boolean
}

/** The operator's account server, which the launcher uses before and during a game. */
export class AgentService {
  private readonly accounts = new Map<string, AgentAccount>()
  private readonly byBearer = new Map<string, SignIn>()
  private readonly byAuthToken = new Map<string, SignIn>()
  /** Sign-ins by `previousToken`. Only contains those whose client may not have received the new tokens. */
  private readonly byPreviousToken = new Map<string, SignIn>()
  private nextUserId = 1001

  constructor(
    private readonly players: Accounts,
    /** Host and port of the lobby, which the launcher passes on to the game. */
    private readonly lobby: { ws: 'ws' | 'wss'; host: string; port: number },
  ) {}

  handleAgentRequest(action: string, body: RequestBody, bearer: string): AgentReply | null {
    if (action === 'loginAction') return this.login(body)
    if (action === 'autoLoginAction') return this.autoLogin(body)
    if (!Object.hasOwn(this.signedInHandlers, action)) return null
    const signIn = this.byBearer.get(bearer)
    if (!signIn) return expiredReply
    this.byPreviousToken.delete(signIn.previousToken)
    return this.signedInHandlers[action as SignedInAction](signIn, body, bearer)
  }

  /**
   * Finds a player by the `authToken` in a request for one of the operator's pages. Returns undefined if the token has
   * expired, the security code is missing, or the player has never launched the game.
   */
  findPlayerByAuthToken(authToken: string) {
    const signIn = this.byAuthToken.get(authToken)
    return signIn?.mayPlay ? this.players.findByUserId(signIn.account.userId) : undefined
  }

  /** Signs a player in. `requiresCode` is false on the operator's own platform, which doesn't use security codes. */
  login({ userName, password }: RequestBody, requiresCode = true) {
    const name = toText(userName).trim()
    if (!name || name.length > MAX_NAME_LENGTH || name.toLowerCase().startsWith('nobody'))
      return createErrorReply(AGENT_ERRORS.unknownName)
    const account = this.getOrCreateAccount(name)
    if (!account.isPasswordCorrect(decodeBase64(password))) return createErrorReply(AGENT_ERRORS.wrongPassword)
    return account.blocked
      ? createErrorReply(AGENT_ERRORS.blocked)
      : this.startSignIn(account, !requiresCode || !account.needsSecurityCode)
  }

  renewTokens(bearer: string) {
    const signIn = this.byBearer.get(bearer) ?? this.findRepeatableSignIn(bearer)
    return signIn ? this.renewSignIn(signIn, bearer) : expiredReply
  }

  private autoLogin({ authToken, userName }: RequestBody) {
    const token = toText(authToken)
    const signIn = this.byAuthToken.get(token) ?? this.findRepeatableSignIn(token)
    if (signIn?.account.userName !== toText(userName)) return createErrorReply(AGENT_ERRORS.autoLoginExpired)
    return this.renewSignIn(signIn, token)
  }

  private findRepeatableSignIn(token: string) {
    const signIn = this.byPreviousToken.get(token)
    return signIn && Date.now() < signIn.previousTokenExpiresAt ? signIn : undefined
  }

  /**
   * Replaces a sign-in with a new one. Ends the old game sessions and all old tokens except `repeatableToken`, which
   * can be used again for a day, or until the client uses a new token.
   */
  private renewSignIn(signIn: SignIn, repeatableToken: string) {
    this.endSignIn(signIn)
    return signIn.account.blocked
      ? createErrorReply(AGENT_ERRORS.blocked)
      : this.startSignIn(signIn.account, signIn.mayPlay, repeatableToken)
  }

  /** The player may not have entered the security code yet. Handlers that require it check `mayPlay`. */
  private readonly signedInHandlers: Record<
    SignedInAction,
    (signIn: SignIn, body: RequestBody, bearer: string) => AgentReply
  > = {
    validateSecurityCodeAction: (signIn, { securityCode }) => {
      const refusal = signIn.account.checkSecurityCode(toText(securityCode))
      if (refusal) return createErrorReply(refusal)
      signIn.mayPlay = true
      return createSuccessReply({ authToken: signIn.authToken })
    },

    securityUpdateAction: ({ account }, { securityCode, confirmSecurityCode }) => {
      const refusal = account.setSecurityCode(toText(securityCode), toText(confirmSecurityCode))
      return refusal ? createErrorReply(refusal) : createSuccessReply()
    },

    changePassAction: ({ account }, { currPass, newPass, conPass }) => {
      const refusal = account.changePassword(decodeBase64(currPass), decodeBase64(newPass), decodeBase64(conPass))
      return refusal ? createErrorReply(refusal) : createSuccessReply()
    },

    gameLaunchAction: (signIn) => {
      const { account, mayPlay } = signIn
      if (!mayPlay) return createErrorReply(AGENT_ERRORS.wrongCode)
      const userName = account.userName.toLowerCase()
      if (userName.startsWith('nolaunch')) return { status: 200, body: { success: false } }
      if (userName.startsWith('expired')) return expiredReply
      if (userName.startsWith('kicked')) return createErrorReply(AGENT_ERRORS.blocked)
      return createSuccessReply({ URL: this.createGameSessionUrl(signIn) })
    },

    heartBeatAction: (signIn, _body, bearer) => {
      if (signIn.account.userName.toLowerCase().startsWith('dropped')) return expiredReply
      const { bearers } = signIn
      // Keep the token that the client uses, because the responses with newer ones may have been lost.
      for (const oldToken of bearers.splice(0, bearers.indexOf(bearer))) this.byBearer.delete(oldToken)
      const token = createToken()
      bearers.push(token)
      this.byBearer.set(token, signIn)
      return createSuccessReply({
        token,
        userData: this.createUserData(signIn.account),
        passwordUpdate: signIn.account.passwordUpdate,
      })
    },

    logoutAction: (signIn) => {
      this.endSignIn(signIn)
      return createSuccessReply()
    },
  }

  private getOrCreateAccount(name: string) {
    const existing = this.accounts.get(name)
    if (existing) return existing
    const account = new AgentAccount(this.nextUserId++, name)
    this.accounts.set(name, account)
    return account
  }

  private startSignIn(account: AgentAccount, mayPlay = !account.needsSecurityCode, previousToken = '') {
    const [token, authToken] = [createToken(), createToken()]
    const previousTokenExpiresAt = Date.now() + AUTO_LOGIN_REPEAT_MS
    const signIn: SignIn = {
      account,
      bearers: [token],
      authToken,
      previousToken,
      previousTokenExpiresAt,
      gameSessions: [],
      mayPlay,
    }
    this.byBearer.set(token, signIn)
    this.byAuthToken.set(authToken, signIn)
    if (previousToken) this.byPreviousToken.set(previousToken, signIn)
    return createSuccessReply({
      token,
      authToken,
      userData: this.createUserData(account),
      ...account.getSignInFlags(),
    })
  }

  private endSignIn(signIn: SignIn) {
    for (const token of signIn.bearers) this.byBearer.delete(token)
    this.byAuthToken.delete(signIn.authToken)
    this.byPreviousToken.delete(signIn.previousToken)
    for (const session of signIn.gameSessions) this.players.signOut(session)
  }

  private createUserData = ({ userName, userId }: AgentAccount) => ({ username: userName, userId })

  /** Creates a game session and returns the URL that opens the game with it. */
  private createGameSessionUrl(signIn: SignIn) {
    const { userId, userName } = signIn.account
    const sessionId = createToken()
    signIn.gameSessions.push(sessionId)
    this.players.signIn(sessionId, {
      userId,
      userName,
      avatarNumber: randomInt(1, 9),
      realBalance: 1250,
      practiceBalance: 25_000,
    })
    const clientParams = JSON.stringify({
      sessionId,
      displayPlayerName: userName,
      serverConfig: { ws: this.lobby.ws, mainLobbyServer: this.lobby.host, port: this.lobby.port, params: {} },
    })
    return `https://play.brenvale.example/?clientParams=${encodeURIComponent(clientParams)}&gameParams=mobile`
  }
}
