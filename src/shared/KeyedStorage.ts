import { log } from './log'

/** A place for texts; the device has an open one and a protected one. */
export type TextStore = {
  get: (key: string) => Promise<string | null>
  set: (key: string, text: string) => Promise<unknown>
  remove: (key: string) => Promise<unknown>
}

const TOKEN_FIELDS = new Set(['Session', 'autoLoginToken', 'authToken', 'token'])
type TokenPlace = { tokenPlace: number }
const isTokenPlace = (value: unknown): value is TokenPlace =>
  typeof value === 'object' && value !== null && 'tokenPlace' in value

/** The record without its tokens, and the tokens: one value that stands in four fields is kept once. */
function takeTokens(value: unknown) {
  const tokens: string[] = []
  const text = JSON.stringify(value, (field, one: unknown) => {
    if (!TOKEN_FIELDS.has(field) || typeof one !== 'string' || !one) return one
    if (!tokens.includes(one)) tokens.push(one)
    return { tokenPlace: tokens.indexOf(one) }
  })
  return { text, tokens }
}

/** A field whose token is gone disappears with it. */
const putTokensBack = (text: string, tokens: string[]): unknown =>
  JSON.parse(text, (_, one: unknown) => (isTokenPlace(one) ? tokens[one.tokenPlace] : one))

/**
 * Values kept as JSON text, each key's calls one after another. No failure reaches the caller or holds up the next call.
 * The tokens of a key named in `keysWithTokens` lie in the protected store, and its readers see the whole record.
 */
export class KeyedStorage {
  private last = new Map<string, Promise<unknown>>()
  constructor(
    private open: TextStore,
    private secret: TextStore,
    private keysWithTokens: readonly string[] = [],
  ) {}

  getData = (key: string) => this.inTurn(key, () => this.read(key))
  setData = (key: string, value: unknown) => this.inTurn(key, () => this.write(key, value)).then(() => {})
  removeData = (key: string) => this.inTurn(key, () => this.drop(key)).then(() => {})

  /** Reads, changes and writes as one step. A change that gives null removes the key; undefined leaves it as it is. */
  updateData = (key: string, change: (value: unknown) => unknown) =>
    this.inTurn(key, async () => {
      const changed = change(await this.read(key))
      if (changed === null) await this.drop(key)
      else if (changed !== undefined) await this.write(key, changed)
    }).then(() => {})

  private inTurn<Result>(key: string, step: () => Promise<Result>): Promise<Result | null> {
    const turn = (this.last.get(key) ?? Promise.resolve()).then(step).catch((error: unknown) => {
      log('STORAGE', 'error', key, error)
      return null
    })
    this.last.set(key, turn)
    return turn
  }

  private async read(key: string): Promise<unknown> {
    const text = await this.open.get(key)
    if (text === null) return null
    try {
      if (!this.keysWithTokens.includes(key)) return JSON.parse(text)
      return putTokensBack(text, JSON.parse((await this.secret.get(key)) ?? '[]') as string[])
    } catch {
      return null // a text that is no JSON counts as absent
    }
  }

  private async write(key: string, value: unknown) {
    if (!this.keysWithTokens.includes(key)) return this.open.set(key, JSON.stringify(value))
    const { text, tokens } = takeTokens(value)
    if (tokens.length) await this.secret.set(key, JSON.stringify(tokens))
    await this.open.set(key, text)
    return tokens.length ? undefined : this.secret.remove(key)
  }

  /** The record goes first: without it nobody finds tokens that the protected store would not give up. */
  private async drop(key: string) {
    await this.open.remove(key)
    if (this.keysWithTokens.includes(key)) await this.secret.remove(key)
  }
}
