import { createHash } from 'node:crypto'

/** Error codes of the operator's account server. */
export const AGENT_ERRORS = {
  unknownName: 101,
  blocked: 105,
  wrongCode: 106,
  codeExists: 110,
  codesDiffer: 113,
  wrongPassword: 115,
  passwordsDiffer: 118,
  samePassword: 119,
  wrongCurrentPassword: 120,
  autoLoginExpired: 130,
  sessionExpired: 132,
} as const
/** One of `AGENT_ERRORS`, or 0 for success. */
type ErrorCode = number

/**
 * Initial password of every account, and initial security code of the accounts that have one. If you change the
 * password, also change it in both READMEs.
 */
const INITIAL_PASSWORD = 'Passw0rd!'
const INITIAL_SECURITY_CODE = '482915'

/** Initial states of accounts. The start of the user name selects one, so that every sign-in flow can be tried. */
const INITIAL_STATES = [
  { prefix: 'demo', isDemoUser: true, securityExist: true, securityEnable: true, passwordUpdate: false },
  { prefix: 'code', isDemoUser: false, securityExist: true, securityEnable: true, passwordUpdate: true },
  { prefix: 'forced', isDemoUser: false, securityExist: true, securityEnable: true, passwordUpdate: false },
  { prefix: 'setup', isDemoUser: false, securityExist: false, securityEnable: true, passwordUpdate: true },
  { prefix: 'setnew', isDemoUser: false, securityExist: false, securityEnable: true, passwordUpdate: false },
  { prefix: 'fresh', isDemoUser: false, securityExist: false, securityEnable: false, passwordUpdate: false },
  { prefix: '', isDemoUser: false, securityExist: true, securityEnable: false, passwordUpdate: true },
]

/** Hashes a password or security code, so that neither is stored as plain text. */
const hashSecret = (text: string) => createHash('sha256').update(text).digest('hex')

/** An operator account with its password, its security code and the steps that are still required at sign-in. */
export class AgentAccount {
  readonly isDemoUser: boolean
  securityExist: boolean
  readonly securityEnable: boolean
  passwordUpdate: boolean
  blocked: boolean
  private password = hashSecret(INITIAL_PASSWORD)
  private code: string | null
  private wrongCodes = 0

  constructor(
    readonly userId: number,
    readonly userName: string,
  ) {
    const initialState = INITIAL_STATES.find(({ prefix }) => userName.toLowerCase().startsWith(prefix))
    this.isDemoUser = initialState?.isDemoUser ?? false
    this.securityExist = initialState?.securityExist ?? true
    this.securityEnable = initialState?.securityEnable ?? false
    this.passwordUpdate = initialState?.passwordUpdate ?? true
    this.blocked = userName.toLowerCase().startsWith('blocked')
    this.code = this.securityExist ? hashSecret(INITIAL_SECURITY_CODE) : null
  }

  get needsSecurityCode() {
    return this.securityEnable && !this.isDemoUser
  }

  getSignInFlags = () => ({
    isDemoUser: this.isDemoUser,
    securityExist: this.securityExist,
    securityEnable: this.securityEnable,
    passwordUpdate: this.passwordUpdate,
  })

  isPasswordCorrect = (password: string) => hashSecret(password) === this.password

  /** Returns an error code, or 0 if the security code is correct. Three wrong codes in a row block the account. */
  checkSecurityCode(code: string): ErrorCode {
    if (this.blocked) return AGENT_ERRORS.blocked
    if (this.code !== null && hashSecret(code) === this.code) {
      this.wrongCodes = 0
      return 0
    }
    this.wrongCodes += 1
    if (this.wrongCodes < 3) return AGENT_ERRORS.wrongCode
    this.blocked = true
    return AGENT_ERRORS.blocked
  }

  /** Returns an error code, or 0 if the security code has been set. */
  setSecurityCode(code: string, confirmation: string): ErrorCode {
    if (this.code !== null) return AGENT_ERRORS.codeExists
    if (!/^\d{6}$/.test(code) || code !== confirmation) return AGENT_ERRORS.codesDiffer
    this.code = hashSecret(code)
    this.securityExist = true
    return 0
  }

  /** Returns an error code, or 0 if the password has been changed. */
  changePassword(current: string, next: string, confirmation: string): ErrorCode {
    if (!this.isPasswordCorrect(current)) return AGENT_ERRORS.wrongCurrentPassword
    if (next !== confirmation || next === '') return AGENT_ERRORS.passwordsDiffer
    if (next === current) return AGENT_ERRORS.samePassword
    this.password = hashSecret(next)
    this.passwordUpdate = true
    return 0
  }
}
