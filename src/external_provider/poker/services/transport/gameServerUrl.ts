import { isKnownHost } from '#shared/isKnownHost'
import { settings } from '#shared/settings'

/** Decides which servers may get the session id. Don't trust server names: they come from game URLs and lobby rows. */

const HOST_PATTERN = /^[a-z0-9](?:[a-z0-9.-]*[a-z0-9])?(?::\d{1,5})?$/i
const PERMITTED_OPTION_PATTERN = /^(transports|multiplex|path|timeout|reconnection\w*)$/

const isAllowedHost = (server: string) => HOST_PATTERN.test(server) && isKnownHost(server.replace(/:\d+$/, ''))

/** Returns the server's URL, or undefined if it must not get the session id. Only development builds allow "ws". */
export function toGameServerUrl(scheme: string, server: string) {
  const isAllowedScheme = scheme === 'wss' || (scheme === 'ws' && settings.allowPlainAddresses)
  return isAllowedScheme && isAllowedHost(server) ? `${scheme}://${server}` : undefined
}

/** Returns only those connection options that a game URL may set. */
export const pickPermittedOptions = (options: unknown): Record<string, unknown> =>
  typeof options === 'object' && options !== null
    ? Object.fromEntries(Object.entries(options).filter(([name]) => PERMITTED_OPTION_PATTERN.test(name)))
    : {}
