import { logWarning } from './log'

/** Stores texts by key. A phone has a plain and an encrypted store; a browser can't encrypt either of its stores. */
export type TextStore = {
  get: (key: string) => Promise<string | null>
  set: (key: string, text: string) => Promise<unknown>
  remove: (key: string) => Promise<unknown>
}

const TOKEN_FIELDS = new Set(['Session', 'autoLoginToken', 'authToken', 'token'])
/**
 * Replaces a token in a stored record with its index in the list of tokens. Don't rename the field, because existing
 * devices have records with this name.
 */
type TokenReference = { tokenPlace: number }
const isTokenReference = (value: unknown): value is TokenReference =>
  typeof value === 'object' && value !== null && 'tokenPlace' in value

/** Separates a record from its tokens. A token that is in several fields is stored only once. */
function extractTokens(value: unknown) {
  const tokens: string[] = []
  const text = JSON.stringify(value, (field, fieldValue: unknown) => {
    if (!TOKEN_FIELDS.has(field) || typeof fieldValue !== 'string' || !fieldValue) return fieldValue
    if (!tokens.includes(fieldValue)) tokens.push(fieldValue)
    return { tokenPlace: tokens.indexOf(fieldValue) }
  })
  return { text, tokens }
}

/** Puts the tokens back into a record. Omits fields whose token is missing. */
const restoreTokens = (text: string, tokens: string[]): unknown =>
  JSON.parse(text, (_, fieldValue: unknown) =>
    isTokenReference(fieldValue) ? tokens[fieldValue.tokenPlace] : fieldValue,
  )

/**
 * Stores values as JSON. Calls for the same key run one after another. Errors neither reach the caller nor block the
 * next call; a value that can't be read is null. The tokens of keys in `keysWithTokens` are in the protected store, but
 * readers get the whole record.
 */
export class KeyedStorage {
  private lastSteps = new Map<string, Promise<unknown>>()
  constructor(
    private plainStore: TextStore,
    private protectedStore: TextStore,
    private keysWithTokens: readonly string[] = [],
  ) {}

  getData = (key: string) => this.enqueue(key, () => this.readRecord(key))
  setData = (key: string, value: unknown) => this.enqueue(key, () => this.writeRecord(key, value)).then(() => {})
  removeData = (key: string) => this.enqueue(key, () => this.removeRecord(key)).then(() => {})

  /**
   * Reads, changes and writes a value in one step. `change` returns null to remove the key, or undefined to leave it
   * unchanged.
   */
  updateData = (key: string, change: (value: unknown) => unknown) =>
    this.enqueue(key, async () => {
      const changed = change(await this.readRecord(key))
      if (changed === null) await this.removeRecord(key)
      else if (changed !== undefined) await this.writeRecord(key, changed)
    }).then(() => {})

  private enqueue<Result>(key: string, step: () => Promise<Result>): Promise<Result | null> {
    const result = (this.lastSteps.get(key) ?? Promise.resolve()).then(step).catch((error: unknown) => {
      logWarning('STORAGE', 'error', key, error)
      return null
    })
    this.lastSteps.set(key, result)
    return result
  }

  private async readRecord(key: string): Promise<unknown> {
    const text = await this.plainStore.get(key)
    if (text === null) return null
    try {
      if (!this.keysWithTokens.includes(key)) return JSON.parse(text)
      return restoreTokens(text, JSON.parse((await this.protectedStore.get(key)) ?? '[]') as string[])
    } catch {
      return null // invalid JSON, or the protected store can't be read
    }
  }

  private async writeRecord(key: string, value: unknown) {
    if (!this.keysWithTokens.includes(key)) return this.plainStore.set(key, JSON.stringify(value))
    const { text, tokens } = extractTokens(value)
    if (tokens.length) await this.protectedStore.set(key, JSON.stringify(tokens))
    await this.plainStore.set(key, text)
    return tokens.length ? undefined : this.protectedStore.remove(key)
  }

  /**
   * Removes the record first, so that the tokens are no longer used even if the protected store fails to delete them.
   */
  private async removeRecord(key: string) {
    await this.plainStore.remove(key)
    if (this.keysWithTokens.includes(key)) await this.protectedStore.remove(key)
  }
}
