import type { IncomingMessage, ServerResponse } from 'node:http'
import { readText } from '../readText'
import type { AgentService } from './AgentService'

const CLIENT_CONFIG = 'brenvale/prod/client/client_config.json'
const ROOT_CONFIG = '/brenvale/prod/client/root_config/root_config.json'
const API = '/agent/'
/** No request of the launcher comes near it. */
const LONGEST_BODY = 20_000

/** A page that the bundler serves from its own port asks first whether it may. */
const headersFor = (request: IncomingMessage) => {
  const origin = request.headers.origin
  return {
    'Content-Type': 'application/json',
    'Cache-Control': 'no-store',
    ...(origin && /^http:\/\/(localhost|127\.0\.0\.1):\d+$/.test(origin)
      ? {
          'Access-Control-Allow-Origin': origin,
          'Access-Control-Allow-Headers': 'Authorization, Content-Type, Cache-Control, Pragma, Expires',
          'Access-Control-Allow-Methods': 'GET, POST, OPTIONS',
          Vary: 'Origin',
        }
      : {}),
  }
}

async function readBody(request: IncomingMessage): Promise<Record<string, unknown> | null> {
  const text = await readText(request, LONGEST_BODY)
  if (text === null) return null
  try {
    const body: unknown = JSON.parse(text || '{}')
    return typeof body === 'object' && body !== null && !Array.isArray(body) ? (body as Record<string, unknown>) : null
  } catch {
    return null
  }
}

/** The operator's configuration files and account requests over HTTP. */
export function agentSide(service: AgentService, ownUrl: string) {
  return (request: IncomingMessage, response: ServerResponse): boolean => {
    const path = (request.url ?? '').split('?')[0] ?? ''
    const headers = headersFor(request)
    const send = (status: number, body: object) => response.writeHead(status, headers).end(JSON.stringify(body))

    const ours = path === ROOT_CONFIG || path === `/${CLIENT_CONFIG}` || path.startsWith(API)
    if (!ours) return false
    if (request.method === 'OPTIONS') {
      response.writeHead(204, headers).end()
    } else if (path === ROOT_CONFIG) {
      send(200, { root_url: `${ownUrl}/`, client_config_path: CLIENT_CONFIG })
    } else if (path === `/${CLIENT_CONFIG}`) {
      send(200, {
        services: { clientBaseUrl: ownUrl + API },
        maintenanceDetails: { isUnderMaintenance: false },
        appDetails: { apk: { version: '1.1.0', releaseNotes: [], forceUpgrade: false }, appDownloadURL: '' },
      })
    } else if (request.method === 'POST') {
      const bearer = /^Bearer (\w+)$/.exec(request.headers.authorization ?? '')?.[1] ?? ''
      readBody(request)
        .then((body) => {
          const reply = body && service.answer(path.slice(API.length), body, bearer)
          if (reply) send(reply.status, reply.body)
          else send(body ? 404 : 400, { success: false })
        })
        .catch(() => response.destroy())
    } else {
      send(405, { success: false })
    }
    return true
  }
}
