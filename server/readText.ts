import type { IncomingMessage } from 'node:http'

/** What a request brings along; nothing when it is longer than any of ours. */
export async function readText(request: IncomingMessage, longest: number): Promise<string | null> {
  request.setEncoding('utf8')
  let text = ''
  for await (const piece of request) {
    text += piece
    if (text.length > longest) return null
  }
  return text
}
