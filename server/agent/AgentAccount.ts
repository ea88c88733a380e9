import { createHash } from 'node:crypto'

/** The answer codes of the operator's account server. */
export const REFUSED = {
  unknownName: 101,
  blocked: 105,
  wrongCode: 106,
  codeExists: 110,
  codesDiffer: 113,
  wrongPassword: 115,
  passwordsDiffer: 118,
  samePassword: 119,
  wrongCurrentPassword: 120,
  deadAutoLogin: 130,
  sessionExpired: 132,
} as const

/** What every new account opens with; the README tells it to the player. */
const FIRST_PASSWORD = 'Passw0rd!'
const FIRST_CODE = '482915'

/** Start values of an account, chosen by how its name begins, so that each road can be played. */
const KINDS = [
  { begins: 'demo', isDemoUser: true, securityExist: true, securityEnable: true, passwordUpdate: false },
  { begins: 'code', isDemoUser: false, securityExist: true, securityEnable: true, passwordUpdate: true },
  { begins: 'forced', isDemoUser: false, securityExist: true, securityEnable: true, passwordUpdate: false },
  { begins: 'setup', isDemoUser: false, securityExist: false, securityEnable: true, passwordUpdate: true },
  { begins: 'setnew', isDemoUser: false, securityExist: false, securityEnable: true, passwordUpdate: false },
  { begins: 'fresh', isDemoUser: false, securityExist: false, securityEnable: false, passwordUpdate: false },
  { begins: '', isDemoUser: false, securityExist: true, securityEnable: false, passwordUpdate: true },
]

/** Passwords are compared, never kept. */
const digest = (text: string) => createHash('sha256').update(text).digest('hex')

/** One customer of the operator: his password, his security code and what he still has to do at sign-in. */
export class AgentAccount {
  readonly isDemoUser: boolean
  securityExist: boolean
  readonly securityEnable: boolean
  passwordUpdate: boolean
  blocked: boolean
  private password = digest(FIRST_PASSWORD)
  private code: string | null
  private wrongCodes = 0

  constructor(
    readonly userId: number,
    readonly userName: string,
  ) {
    const kind = KINDS.find(({ begins }) => userName.toLowerCase().startsWith(begins))
    this.isDemoUser = kind?.isDemoUser ?? false
    this.securityExist = kind?.securityExist ?? true
    this.securityEnable = kind?.securityEnable ?? false
    this.passwordUpdate = kind?.passwordUpdate ?? true
    this.blocked = userName.toLowerCase().startsWith('blocked')
    this.code = this.securityExist ? digest(FIRST_CODE) : null
  }

  get needsCode() {
    return this.securityEnable && !this.isDemoUser
  }

  flags = () => ({
    isDemoUser: this.isDemoUser,
    securityExist: this.securityExist,
    securityEnable: this.securityEnable,
    passwordUpdate: this.passwordUpdate,
  })

  knowsPassword = (password: string) => digest(password) === this.password

  /** The third wrong code in a row blocks the account. Gives the code of the refusal, or 0. */
  checkCode(code: string) {
    if (this.blocked) return REFUSED.blocked
    if (this.code !== null && digest(code) === this.code) {
      this.wrongCodes = 0
      return 0
    }
    this.wrongCodes += 1
    if (this.wrongCodes < 3) return REFUSED.wrongCode
    this.blocked = true
    return REFUSED.blocked
  }

  setCode(code: string, confirmation: string) {
    if (this.code !== null) return REFUSED.codeExists
    if (!/^\d{6}$/.test(code) || code !== confirmation) return REFUSED.codesDiffer
    this.code = digest(code)
    this.securityExist = true
    return 0
  }

  changePassword(current: string, next: string, confirmation: string) {
    if (!this.knowsPassword(current)) return REFUSED.wrongCurrentPassword
    if (next !== confirmation || next === '') return REFUSED.passwordsDiffer
    if (next === current) return REFUSED.samePassword
    this.password = digest(next)
    this.passwordUpdate = true
    return 0
  }
}
