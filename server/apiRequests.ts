import type { IncomingMessage } from 'node:http'
import { readText } from './readText'

/** No request of the launcher comes near it. */
const LONGEST_BODY = 20_000

/** A page that the bundler serves from its own port asks first whether it may. */
export const headersFor = (request: IncomingMessage) => {
  const origin = request.headers.origin
  return {
    'Content-Type': 'application/json',
    'Cache-Control': 'no-store',
    ...(origin && /^http:\/\/(localhost|127\.0\.0\.1):\d+$/.test(origin)
      ? {
          'Access-Control-Allow-Origin': origin,
          'Access-Control-Allow-Headers':
            'Authorization, Content-Type, Cache-Control, Pragma, Expires, X-Requested-With',
          'Access-Control-Allow-Methods': 'GET, POST, OPTIONS',
          Vary: 'Origin',
        }
      : {}),
  }
}

/** The fields of a JSON request; nothing when it holds something else. */
export async function readBody(request: IncomingMessage): Promise<Record<string, unknown> | null> {
  const text = await readText(request, LONGEST_BODY)
  if (text === null) return null
  try {
    const body: unknown = JSON.parse(text || '{}')
    return typeof body === 'object' && body !== null && !Array.isArray(body) ? (body as Record<string, unknown>) : null
  } catch {
    return null
  }
}
