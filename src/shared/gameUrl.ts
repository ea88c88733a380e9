import { settings } from './settings'

/**
 * Parses the parameters after the first "?", or the whole text if there is none. A name without "=" has the value null,
 * the last one of several equal names counts, and "+" stays a plus sign. Throws for a malformed percent sequence.
 */
export function getURLParams(url: string): Record<string, string | null> {
  // The names are untrusted. In an object without a prototype, "constructor" is a name like any other.
  const params = Object.create(null) as Record<string, string | null>
  for (const piece of url.slice(url.indexOf('?') + 1).split('&')) {
    const end = piece.indexOf('=')
    if (end < 0) params[piece] = null
    else params[piece.slice(0, end)] = decodeURIComponent(piece.slice(end + 1))
  }
  return params
}

/** The lobby's server. If it is empty, the poker layer uses the server in its own settings. */
export type ServerConfig = {
  ws?: string
  mainLobbyServer?: string
  server?: string
  port?: number | string
  params?: Record<string, unknown>
}

export type ClientParams = { sessionId: string; displayPlayerName?: string; serverConfig: ServerConfig }

/** Parameters that the game URL passes to the poker layer. */
export type LaunchParams = {
  clientParams: ClientParams
  serverConfig: ServerConfig
  gameParams: string | null | undefined
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

const isClientParams = (value: unknown): value is ClientParams =>
  isRecord(value) && typeof value.sessionId === 'string' && value.sessionId !== '' && isRecord(value.serverConfig)

/** Returns whether a session id may be sent over this protocol. A release accepts only encrypted connections. */
const isAllowedScheme = (ws: unknown) =>
  ws === undefined || ws === null || ws === '' || ws === 'wss' || (ws === 'ws' && settings.allowPlainAddresses)

/**
 * Parses a game URL. Returns null if the URL can't open a table: the session, the server or the value of `gameParams`
 * is missing, an escape is broken, or the protocol isn't allowed. The caller must then tell the player that the launch
 * has failed.
 */
export function parseGameUrl(url: string): LaunchParams | null {
  try {
    const { clientParams: text, gameParams } = getURLParams(url)
    const clientParams: unknown = JSON.parse(text ?? '')
    if (gameParams === '' || !isClientParams(clientParams)) return null
    const { serverConfig } = clientParams
    return isAllowedScheme(serverConfig.ws) ? { clientParams, serverConfig, gameParams } : null
  } catch {
    return null // broken escapes or invalid JSON
  }
}
