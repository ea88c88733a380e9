import { settings } from './settings'

/**
 * The parameters behind the first "?"; a text without one is taken whole. A name without "=" has no value, the last of
 * two equal names counts, and a plus sign stays one. A malformed percent sequence throws.
 */
export function getURLParams(url: string): Record<string, string | null> {
  // The names come from outside: without a prototype "constructor" is a name like any other.
  const params = Object.create(null) as Record<string, string | null>
  for (const piece of url.slice(url.indexOf('?') + 1).split('&')) {
    const end = piece.indexOf('=')
    if (end < 0) params[piece] = null
    else params[piece.slice(0, end)] = decodeURIComponent(piece.slice(end + 1))
  }
  return params
}

/** Where the lobby is played; an empty record leaves it to the poker layer's own settings. */
export type ServerConfig = {
  ws?: string
  mainLobbyServer?: string
  server?: string
  port?: number | string
  params?: Record<string, unknown>
}

export type ClientParams = { sessionId: string; displayPlayerName?: string; serverConfig: ServerConfig }

/** What a game address hands to the poker layer. */
export type HandOver = { clientParams: ClientParams; serverConfig: ServerConfig; gameParams: string | null | undefined }

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

const isClientParams = (value: unknown): value is ClientParams =>
  isRecord(value) && typeof value.sessionId === 'string' && value.sessionId !== '' && isRecord(value.serverConfig)

/** A session id may only travel encrypted; a development build also plays against a server without. */
const isAllowedScheme = (ws: unknown) =>
  ws === undefined || ws === null || ws === '' || ws === 'wss' || (ws === 'ws' && settings.allowPlainAddresses)

/**
 * Reads a game address. One that cannot open a table (no session, no server, broken escapes, empty `gameParams`) gives
 * null: the launch has failed, and whoever waits for the lobby must be told.
 */
export function readGameUrl(url: string): HandOver | null {
  try {
    const { clientParams: text, gameParams } = getURLParams(url)
    const clientParams: unknown = JSON.parse(text ?? '')
    if (gameParams === '' || !isClientParams(clientParams)) return null
    const { serverConfig } = clientParams
    return isAllowedScheme(serverConfig.ws) ? { clientParams, serverConfig, gameParams } : null
  } catch {
    return null // broken escapes or no JSON
  }
}
