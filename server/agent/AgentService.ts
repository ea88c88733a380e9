import { randomBytes, randomInt } from 'node:crypto'
import type { Accounts } from '../accounts'
import { AgentAccount, REFUSED } from './AgentAccount'

type Body = Record<string, unknown>
export type AgentReply = { status: number; body: object }

/** The sign-in form takes no longer ones, and every table shows them. */
const LONGEST_NAME = 30

const text = (value: unknown) => (typeof value === 'string' ? value : '')
/** Letters and digits only: one of the tokens travels in an address as it is. */
const newToken = () => randomBytes(24).toString('hex')
const fromBase64 = (value: unknown) => Buffer.from(text(value), 'base64').toString('utf8')

const granted = (data?: object): AgentReply => ({
  status: 200,
  body: data ? { success: true, data } : { success: true },
})
const refused = (errorCode: number): AgentReply => ({ status: 200, body: { success: false, errorCode } })
const expired: AgentReply = { status: 401, body: { success: false, errorCode: REFUSED.sessionExpired } }

/** How long a start whose answer was lost can be made again. */
const DAY = 86_400_000

/** One sign-in: the bearer tokens that still count, newest last, and the token that opens the next start. */
type SignIn = {
  account: AgentAccount
  bearers: string[]
  authToken: string
  /** The token that has opened it, and until when it may do so once more. */
  opener: string
  opensAgainUntil: number
  gameSessions: string[]
  /** The account's security code has been given, or it needs none. */
  mayPlay: boolean
}

/** The operator's account server: what the launcher asks before the game begins and while it runs. */
export class AgentService {
  private readonly accounts = new Map<string, AgentAccount>()
  private readonly byBearer = new Map<string, SignIn>()
  private readonly byAuthToken = new Map<string, SignIn>()
  /** Sign-ins whose tokens have perhaps never arrived: nobody has used them yet. */
  private readonly byOpener = new Map<string, SignIn>()
  private nextUserId = 1001

  constructor(
    private readonly players: Accounts,
    /** Where the lobby is played, as the launcher will hand it over. */
    private readonly lobby: { ws: 'ws' | 'wss'; host: string; port: number },
  ) {}

  answer(action: string, body: Body, bearer: string): AgentReply | null {
    if (action === 'loginAction') return this.login(body)
    if (action === 'autoLoginAction') return this.autoLogin(body)
    const handle = this.signedIn[action]
    if (!handle) return null
    const signIn = this.byBearer.get(bearer)
    if (!signIn) return expired
    this.byOpener.delete(signIn.opener)
    return handle(signIn, body)
  }

  /** The player whom a page was opened for, once he has been in the game. */
  playerOf(authToken: string) {
    const signIn = this.byAuthToken.get(authToken)
    return signIn?.mayPlay ? this.players.ofUser(signIn.account.userId) : undefined
  }

  /** The platform's own players are asked for no security code. */
  login({ userName, password }: Body, asksForCode = true) {
    const name = text(userName).trim()
    if (!name || name.length > LONGEST_NAME || name.toLowerCase().startsWith('nobody'))
      return refused(REFUSED.unknownName)
    const account = this.accountOf(name)
    if (!account.knowsPassword(fromBase64(password))) return refused(REFUSED.wrongPassword)
    return account.blocked ? refused(REFUSED.blocked) : this.open(account, !asksForCode || !account.needsCode)
  }

  renew(bearer: string) {
    const signIn = this.byBearer.get(bearer) ?? this.openedBy(bearer)
    return signIn ? this.openAgain(signIn, bearer) : expired
  }

  private autoLogin({ authToken, userName }: Body) {
    const token = text(authToken)
    const signIn = this.byAuthToken.get(token) ?? this.openedBy(token)
    if (signIn?.account.userName !== text(userName)) return refused(REFUSED.deadAutoLogin)
    return this.openAgain(signIn, token)
  }

  private openedBy(token: string) {
    const signIn = this.byOpener.get(token)
    return signIn && Date.now() < signIn.opensAgainUntil ? signIn : undefined
  }

  /** A new sign-in in the place of another. Only the token that opens it lives on, until one of the new ones is used. */
  private openAgain(signIn: SignIn, opener: string) {
    this.end(signIn)
    return signIn.account.blocked ? refused(REFUSED.blocked) : this.open(signIn.account, signIn.mayPlay, opener)
  }

  /** What only a signed-in player may ask. */
  private readonly signedIn: Record<string, ((signIn: SignIn, body: Body) => AgentReply) | undefined> = {
    __proto__: null as never,

    validateSecurityCodeAction: (signIn, { securityCode }) => {
      const refusal = signIn.account.checkCode(text(securityCode))
      if (refusal) return refused(refusal)
      signIn.mayPlay = true
      return granted({ authToken: signIn.authToken })
    },

    securityUpdateAction: ({ account }, { securityCode, confirmSecurityCode }) => {
      const refusal = account.setCode(text(securityCode), text(confirmSecurityCode))
      return refusal ? refused(refusal) : granted()
    },

    changePassAction: ({ account }, { currPass, newPass, conPass }) => {
      const refusal = account.changePassword(fromBase64(currPass), fromBase64(newPass), fromBase64(conPass))
      return refusal ? refused(refusal) : granted()
    },

    gameLaunchAction: (signIn) => {
      const { account, mayPlay } = signIn
      if (!mayPlay) return refused(REFUSED.wrongCode)
      const kind = account.userName.toLowerCase()
      if (kind.startsWith('nolaunch')) return { status: 200, body: { success: false } }
      if (kind.startsWith('nourl')) return granted({})
      if (kind.startsWith('expired')) return expired
      if (kind.startsWith('kicked')) return refused(REFUSED.blocked)
      return granted({ URL: this.launch(signIn) })
    },

    heartBeatAction: (signIn) => {
      if (signIn.account.userName.toLowerCase().startsWith('dropped')) return expired
      const token = newToken()
      signIn.bearers.push(token)
      this.byBearer.set(token, signIn)
      // A request that left before the last beat still carries the older token.
      while (signIn.bearers.length > 2) this.byBearer.delete(signIn.bearers.shift() ?? '')
      return granted({
        token,
        userData: this.userData(signIn.account),
        passwordUpdate: signIn.account.passwordUpdate,
      })
    },

    logoutAction: (signIn) => {
      this.end(signIn)
      return granted()
    },
  }

  private accountOf(name: string) {
    const known = this.accounts.get(name)
    if (known) return known
    const account = new AgentAccount(this.nextUserId++, name)
    this.accounts.set(name, account)
    return account
  }

  private open(account: AgentAccount, mayPlay = !account.needsCode, opener = '') {
    const [token, authToken] = [newToken(), newToken()]
    const opensAgainUntil = Date.now() + DAY
    const signIn: SignIn = { account, bearers: [token], authToken, opener, opensAgainUntil, gameSessions: [], mayPlay }
    this.byBearer.set(token, signIn)
    this.byAuthToken.set(authToken, signIn)
    if (opener) this.byOpener.set(opener, signIn)
    return granted({ token, authToken, userData: this.userData(account), ...account.flags() })
  }

  private end(signIn: SignIn) {
    for (const token of signIn.bearers) this.byBearer.delete(token)
    this.byAuthToken.delete(signIn.authToken)
    this.byOpener.delete(signIn.opener)
    for (const session of signIn.gameSessions) this.players.signOut(session)
  }

  private userData = ({ userName, userId }: AgentAccount) => ({ username: userName, userId })

  /** Opens a game session and gives the address that hands it over. */
  private launch(signIn: SignIn) {
    const { userId, userName } = signIn.account
    const sessionId = newToken()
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
