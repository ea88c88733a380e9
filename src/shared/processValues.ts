import type { EventEmitter } from './EventEmitter'
import { ViewState } from './ViewState'

export type UserData = {
  username?: string
  userId?: number | string
  authToken?: string
  /** Signs the player in at the next start. Never shown or logged. */
  autoLoginToken?: string
  [field: string]: unknown
}

type Id = number | string

/** The signed-in player, as described by the operator's server. */
export type LoginData = { userData: UserData; passwordUpdate?: boolean; [field: string]: unknown }

/** The lobby category to show first: the index of the main category, and the ids of the categories below it. */
export type InitialCategory = { id: number; subCategoryId: number | null; midCategoryId: number | null }

/** The arguments of each event on the bridge bus. The launcher and the poker layer have their own keys for the names. */
export type BridgeEvents = {
  updateScreenFromLauncher: [change: { screenName: string }]
  updateGameBgFromLauncher: []
  updateCategoryFromLauncher: []
  handledeeplink: [screenName?: string]
  deeplinkloadercompleted: []
  refreshmainlobby: []
  /** Brings an open table to the front. `table` is the record of that table. */
  goToTable: [table: object]
}

/**
 * State that the launcher and the poker layer share. It is in this module and not on the global object, because any
 * script on the page could read the tokens there.
 */
export const processValues = {
  loginData: undefined as LoginData | undefined,
  bearerToken: undefined as string | undefined,
  gameUrl: '',
  isInGameScreen: false,
  /** True once the poker layer has told the player that the account was signed in on another device. */
  isLogOut: undefined as boolean | undefined,
  /** True while an in-app page hides the game, which no page of this build does. */
  hideGame: undefined as boolean | undefined,
  selectedIndexInGame: undefined as InitialCategory | undefined,
  CURRENT_SCREEN_NAME: '',
  /**
   * Why the player has to change the password: "fresh" for a new account, which has to sign in again afterwards, or
   * "forced" if the game opens afterwards.
   */
  agentChangePassMode: undefined as 'fresh' | 'forced' | undefined,
  /**
   * A link from outside the app, set by the code that embeds the app. `tourneyId` is a tournament of the lobby.
   * `Location` is an in-app page, which opens if `Screen` is "Operator" and closes if it is "Launcher".
   */
  DEEPLINK_DATA: undefined as { Location?: string; Screen?: string; tourneyId?: Id } | undefined,
  /**
   * A tournament whose page opens, and a table that opens, as soon as the lobby lists them. Both are set by the code that
   * embeds the app.
   */
  featuredData: undefined as { id?: Id } | undefined,
  preferedDatas: undefined as { id?: Id; groupId?: Id } | undefined,
  /**
   * The open table that is waiting for the player. Views aren't notified when only the fields of this object change.
   */
  waitingTable: new ViewState<{ tournamentName: string } | undefined>(undefined),
  /** Carries events to the poker layer, most of them from the launcher. */
  bridgeBus: undefined as EventEmitter<BridgeEvents> | undefined,
}
