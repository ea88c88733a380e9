import type { EventEmitter } from './EventEmitter'

/** The signed-in player, as the operator's server describes him. */
export type LoginData = {
  username?: string
  userId?: number | string
  /** Opens the account again at the next start; never shown, never logged. */
  autoLoginToken?: string
  [field: string]: unknown
}

/**
 * What both layers have to know of each other. It lives in this module and not on the global object,
 * where any script of the page could read the tokens.
 */
export const processValues = {
  loginData: undefined as LoginData | undefined,
  bearerToken: undefined as string | undefined,
  gameUrl: '',
  isInGameScreen: false,
  isLogOut: undefined as boolean | undefined,
  hideGame: undefined as boolean | undefined,
  selectedIndexInGame: undefined as number | undefined,
  CURRENT_SCREEN_NAME: '',
  agentChangePassMode: undefined as string | undefined,
  /** Carries the launcher's screen, background and link events to the poker layer. */
  bridgeBus: undefined as EventEmitter | undefined,
}
