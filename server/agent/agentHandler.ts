import type { IncomingMessage, ServerResponse } from 'node:http'
import { createApiHeaders, readJsonBody } from '../apiRequests'
import type { AgentService } from './AgentService'

const CLIENT_CONFIG = 'brenvale/prod/client/client_config.json'
const ROOT_CONFIG = '/brenvale/prod/client/root_config/root_config.json'
const API = '/agent/'

/** Returns the HTTP handler for the operator's configuration files and account requests. */
export function createAgentHandler(service: AgentService, serverUrl: string) {
  return (request: IncomingMessage, response: ServerResponse): boolean => {
    const path = (request.url ?? '').split('?')[0] ?? ''
    const headers = createApiHeaders(request)
    const send = (status: number, body: object) => response.writeHead(status, headers).end(JSON.stringify(body))

    const isHandled = path === ROOT_CONFIG || path === `/${CLIENT_CONFIG}` || path.startsWith(API)
    if (!isHandled) return false
    if (request.method === 'OPTIONS') {
      response.writeHead(204, headers).end()
    } else if (path === ROOT_CONFIG) {
      send(200, { root_url: `${serverUrl}/`, client_config_path: CLIENT_CONFIG })
    } else if (path === `/${CLIENT_CONFIG}`) {
      send(200, {
        services: { clientBaseUrl: serverUrl + API },
        maintenanceDetails: { isUnderMaintenance: false },
        appDetails: { apk: { version: '1.1.0', releaseNotes: [], forceUpgrade: false }, appDownloadURL: '' },
      })
    } else if (request.method === 'POST') {
      const bearer = /^Bearer (\w+)$/.exec(request.headers.authorization ?? '')?.[1] ?? ''
      readJsonBody(request)
        .then((body) => {
          const reply = body && service.handleAgentRequest(path.slice(API.length), body, bearer)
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
