/*
 * Answers the requests under /platform/: the version file, the region, tracking, the maintenance
 * status and the launcher's actions. createReply chooses by method and path and leaves launcher
 * actions to PlatformService. A null reply at any stage becomes a 404 with success false, so the
 * branches don't write errors themselves.
 */
import type { IncomingMessage, ServerResponse } from 'node:http'
import type { AgentService } from '../agent/AgentService'
import { createApiHeaders, readJsonBody } from '../apiRequests'
import { readText } from '../readText'
import { getRegion, PlatformService, pokerStatus, versionFile } from './PlatformService'

const LAUNCHER = '/platform/launcher/'
/** Maximum length of a form, in characters. The game's forms are far shorter. */
const MAX_FORM_LENGTH = 2000

/** Returns the HTTP handler for the platform. The launcher sends JSON, the game sends a form. */
export function createPlatformHandler(agent: AgentService) {
  const service = new PlatformService(agent)

  const handleLauncherRequest = async (request: IncomingMessage, action: string) => {
    // Anything but "Bearer" and a token of letters, digits and underscores counts as no token, an
    // empty string.
    const bearer = /^Bearer (\w+)$/.exec(request.headers.authorization ?? '')?.[1] ?? ''
    const body = await readJsonBody(request)
    // A falsy body is returned as it is and ends as a 404, without reaching the service.
    return body && service.handlePlatformRequest(action, body, bearer)
  }

  const createReply = async (request: IncomingMessage, { pathname, searchParams }: URL) => {
    const route = `${request.method} ${pathname}`
    if (route === 'GET /platform/version.json') return { status: 200, body: versionFile }
    // Without "lat", Number(null) gives 0, the equator, which is outside the restricted state.
    if (route === 'GET /platform/reverse') return { status: 200, body: getRegion(Number(searchParams.get('lat'))) }
    if (route === 'POST /platform/track')
      return (await readJsonBody(request)) && { status: 200, body: { success: true } }
    if (route === 'POST /platform/poker/v1/maintenanceMode') {
      // A null text becomes an empty form, which has no "ucid" and therefore gets a 404.
      const form = new URLSearchParams((await readText(request, MAX_FORM_LENGTH)) ?? '')
      return form.has('ucid')
        ? { status: 200, body: { success: true, code: [10060], firstCode: 10060, data: pokerStatus } }
        : null
    }
    if (request.method !== 'POST' || !pathname.startsWith(LAUNCHER)) return null
    return handleLauncherRequest(request, pathname.slice(LAUNCHER.length))
  }

  return (request: IncomingMessage, response: ServerResponse): boolean => {
    // "/platform/" itself is a page of the app, which another handler serves.
    const { url = '' } = request
    if (!/^\/platform\/\w/.test(url)) return false
    const headers = createApiHeaders(request)
    // Browsers send OPTIONS to ask for permission before the actual request, so it is answered
    // without a body and without choosing a route.
    if (request.method === 'OPTIONS') response.writeHead(204, headers).end()
    else
      createReply(request, new URL(url, 'http://localhost'))
        .then((reply) => {
          response.writeHead(reply?.status ?? 404, headers).end(JSON.stringify(reply?.body ?? { success: false }))
        })
        .catch(() => response.destroy())
    return true
  }
}
