import type { IncomingMessage } from 'node:http'

/** Returns the body of a request, or null if it has more than `maxLength` characters. */
export async function readText(request: IncomingMessage, maxLength: number): Promise<string | null> {
  request.setEncoding('utf8')
  let text = ''
  for await (const chunk of request) {
    text += chunk
    if (text.length > maxLength) return null
  }
  return text
}
