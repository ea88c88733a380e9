import { settings } from './settings'

/**
 * Parses the parameters after the first "?", or the whole text if there is none. A name without "=" has the value null.
 * If a name occurs several times, its last value counts. "+" stays a plus sign. Throws for a malformed percent
 * sequence.
 */
export function getURLParams(url: string): Record<string, string | null> {
  // The names are untrusted. In an object without a prototype, "constructor" is a name like any other.
  const params = Object.create(null) as Record<string, string | null>
  for (const parameter of url.slice(url.indexOf('?') + 1).split('&')) {
    const separatorIndex = parameter.indexOf('=')
    if (separatorIndex < 0) params[parameter] = null
    else params[parameter.slice(0, separatorIndex)] = decodeURIComponent(parameter.slice(separatorIndex + 1))
  }
  return params
}

/** Address and connection options of the lobby's server. The build settings replace missing fields. */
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
 * Parses the URL with which the operator's server launches the game. Returns null if the URL is malformed, contains no
 * session or server, has an empty `gameParams`, or asks for a protocol that isn't allowed. The caller must then tell
 * the player that the launch has failed.
 */
export function parseGameUrl(url: string): LaunchParams | null {
  try {
    const { clientParams: text, gameParams } = getURLParams(url)
    const clientParams: unknown = JSON.parse(text ?? '')
    if (gameParams === '' || !isClientParams(clientParams)) return null
    const { serverConfig } = clientParams
    return isAllowedScheme(serverConfig.ws) ? { clientParams, serverConfig, gameParams } : null
  } catch {
    return null // malformed percent sequence or invalid JSON
  }
}
