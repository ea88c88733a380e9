import type { Reply } from '#poker/services/protocol/envelope'
import { fieldKinds } from '#poker/services/protocol/fieldKinds'
import { isSet } from '#shared/text'

type Fields = Record<string, unknown>

const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return undefined // no message then
  }
}

/** "007" is a name, and so is what has more digits than a number can hold. */
const NUMBER = /^-?(0|[1-9]\d{0,14})(\.\d+)?$/

function asNumber(value: unknown) {
  if (value === true || value === 'true') return 1
  if (value === false || value === 'false') return 0
  return NUMBER.test(String(value)) ? Number(value) : value
}

const readers = { boolean: isSet, string: String, number: asNumber }
const kinds = new Map<string, keyof typeof readers | 'asSent'>(Object.entries(fieldKinds))

/** Some servers write "3" or "true", 1 for true and true for 1. Makes of each field what its type says. */
function readFields(fields: Fields) {
  for (const name in fields) {
    const value = fields[name]
    const kind = kinds.get(name) ?? 'number'
    if (typeof value === kind || kind === 'asSent' || value === undefined || value === null) continue
    if (typeof value === 'object') readFields(value as Fields)
    else fields[name] = readers[kind](value)
  }
}

/** The message inside an answer or a push. What has none is dropped here, and nobody behind it checks again. */
export function readMessage<Message extends object>(reply: Pick<Reply, 'data'>): Message | undefined {
  const data = typeof reply.data === 'string' ? parse(reply.data) : reply.data
  const message = isRecord(data) ? data.classObj : undefined
  if (!isRecord(message)) return undefined
  readFields(message)
  return message as Message
}
