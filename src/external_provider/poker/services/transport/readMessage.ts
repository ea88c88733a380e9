import type { Reply } from '#poker/services/protocol/envelope'

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return undefined // no message then
  }
}

/** The message inside an answer or a push. What has none is dropped here, and nobody behind it checks again. */
export function readMessage<Message extends object>(reply: Pick<Reply, 'data'>): Message | undefined {
  const data = typeof reply.data === 'string' ? parse(reply.data) : reply.data
  const message = isRecord(data) ? data.classObj : undefined
  return isRecord(message) ? (message as Message) : undefined
}
