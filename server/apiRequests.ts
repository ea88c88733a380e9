import type { IncomingMessage } from 'node:http'
import { readText } from './readText'

/** Maximum length of a request body, in characters. The launcher's requests are far shorter. */
const MAX_BODY_LENGTH = 20_000

/**
 * Returns the response headers. They allow cross-origin requests from localhost, because the bundler serves the app on
 * another port.
 */
export const createApiHeaders = (request: IncomingMessage) => {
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

/** Returns the fields of a JSON request, or null if the body is too long or not a JSON object. */
export async function readJsonBody(request: IncomingMessage): Promise<Record<string, unknown> | null> {
  const text = await readText(request, MAX_BODY_LENGTH)
  if (text === null) return null
  try {
    const body: unknown = JSON.parse(text || '{}')
    return typeof body === 'object' && body !== null && !Array.isArray(body) ? (body as Record<string, unknown>) : null
  } catch {
    return null
  }
}
