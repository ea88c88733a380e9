import type { Reply } from '#poker/services/protocol/envelope'
import { fieldKinds } from '#poker/services/protocol/fieldKinds'
import { parseFlag } from '#shared/text'

type Fields = Record<string, unknown>

const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

function parseJson(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return undefined // invalid JSON
  }
}

/** Matches numbers. Excludes "007", which may be a name, and ids that are too long for an exact JavaScript number. */
const NUMBER_PATTERN = /^-?(0|[1-9]\d{0,14})(\.\d+)?$/

function convertToNumber(value: unknown) {
  if (value === true || value === 'true') return 1
  if (value === false || value === 'false') return 0
  return NUMBER_PATTERN.test(String(value)) ? Number(value) : value
}

const converters = { boolean: parseFlag, string: String, number: convertToNumber }
const kindByFieldName = new Map<string, keyof typeof converters | 'asSent'>(Object.entries(fieldKinds))

/** Converts each field to its declared type, because some servers send numbers as text or mix up `true` and 1. */
function convertFields(fields: Fields) {
  for (const name in fields) {
    const value = fields[name]
    const kind = kindByFieldName.get(name) ?? 'number'
    if (typeof value === kind || kind === 'asSent' || value === undefined || value === null) continue
    if (typeof value === 'object') convertFields(value as Fields)
    else fields[name] = converters[kind](value)
  }
}

/** Extracts the message from a response or server push and converts its fields. Returns undefined if there is none. */
export function readMessage<Message extends object>(reply: Pick<Reply, 'data'>): Message | undefined {
  const data = typeof reply.data === 'string' ? parseJson(reply.data) : reply.data
  const message = isRecord(data) ? data.classObj : undefined
  if (!isRecord(message)) return undefined
  convertFields(message)
  return message as Message
}
