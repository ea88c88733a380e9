import { isKnownHost } from '#shared/knownHost'
import { settings } from '#shared/settings'

/** Where a session id may go. Servers are named by a game address or by a row of the lobby, so by somebody else. */

const HOST = /^[a-z0-9](?:[a-z0-9.-]*[a-z0-9])?(?::\d{1,5})?$/i
const KNOWN_OPTION = /^(transports|multiplex|path|timeout|reconnection\w*)$/

const isAllowedHost = (server: string) => HOST.test(server) && isKnownHost(server.replace(/:\d+$/, ''))

/** The address to connect to; nothing for a server that must not get a session id. Plain ws is for development only. */
export function gameServerUrl(scheme: string, server: string) {
  const isAllowedScheme = scheme === 'wss' || (scheme === 'ws' && settings.allowPlainAddresses)
  return isAllowedScheme && isAllowedHost(server) ? `${scheme}://${server}` : undefined
}

/** What is taken over of the connection options that a game address brings. */
export const knownOptions = (options: unknown): Record<string, unknown> =>
  typeof options === 'object' && options !== null
    ? Object.fromEntries(Object.entries(options).filter(([name]) => KNOWN_OPTION.test(name)))
    : {}
