import type { EventEmitter } from './EventEmitter'
import { ViewState } from './ViewState'

export type UserData = {
  username?: string
  userId?: number | string
  authToken?: string
  /** Opens the account again at the next start; never shown, never logged. */
  autoLoginToken?: string
  [field: string]: unknown
}

type Id = number | string

/** The signed-in player, as the operator's server describes him. */
export type LoginData = { userData: UserData; passwordUpdate?: boolean; [field: string]: unknown }

/** The lobby category to open with: the place of the main category and the ids of those below it. */
export type CategoryHint = { id: number; subCategoryId: number | null; midCategoryId: number | null }

/** Sent over the bridge bus with the open table to which the player wants to go. */
export const GO_TO_TABLE = 'goToTable'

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
  selectedIndexInGame: undefined as CategoryHint | undefined,
  CURRENT_SCREEN_NAME: '',
  /** Why the player changes his password: the first one is his own choice, a forced one leads on into the game. */
  agentChangePassMode: undefined as 'fresh' | 'forced' | undefined,
  /** A link from outside the app; `Location` names an in-app page, `tourneyId` a tournament of the lobby. */
  DEEPLINK_DATA: undefined as { Location?: string; Screen?: string; tourneyId?: Id } | undefined,
  /** A tournament and a table that whoever embeds the app wants opened as soon as the lobby lists them. */
  featuredData: undefined as { id?: Id } | undefined,
  preferedDatas: undefined as { id?: Id; groupId?: Id } | undefined,
  /** The open table that asks its player. It is the poker layer's record, and changes in place. */
  askingTable: new ViewState<{ tournamentName: string } | undefined>(undefined),
  /** Carries the launcher's screen, background and link events to the poker layer. */
  bridgeBus: undefined as EventEmitter | undefined,
}
