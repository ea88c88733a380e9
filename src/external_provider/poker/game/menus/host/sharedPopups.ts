import type { GameDataService } from '#poker/services/table/GameDataService'

/** The table for which a popup was opened. The popup closes when that table closes or is hidden. */
export type PopupTable = { table: GameDataService; roomId: number; lobbyId: number }

/** Data of the shared popups, by kind. */
type SharedPopupData = {
  menu: PopupTable
  theme: PopupTable
  settings: PopupTable
  exitTable: PopupTable
  leaveSeat: PopupTable
  handHistory: PopupTable
  dealMaking: PopupTable
  gameStats: PopupTable
  miniDetails: PopupTable
  /** `playerType` is 5 for a chat moderator. */
  chat: PopupTable & { playerType: number }
  handRankings: { table?: undefined }
  bettingOptions: PopupTable
  tooltip: { text: string; table?: undefined }
}
export type SharedPopupKind = keyof SharedPopupData
export type SharedPopupOf<Kind extends SharedPopupKind> = { kind: Kind } & SharedPopupData[Kind]
export type SharedPopup = { [Kind in SharedPopupKind]: SharedPopupOf<Kind> }[SharedPopupKind]

type SharedPopupBehaviour = {
  /** Whether the popup also tints the area behind the phone's status bar, which it can't cover. */
  tintsStatusBar?: true
  /** Whether the popup stays open during the player's turn, because it needs an answer or closes automatically. */
  staysDuringTurn?: true
  ignoresTouches?: true
}

/** Behaviour of the shared popups. Later entries are drawn above earlier ones. */
export const sharedPopupBehaviour: Record<SharedPopupKind, SharedPopupBehaviour> = {
  menu: {},
  theme: { tintsStatusBar: true },
  settings: {},
  exitTable: { tintsStatusBar: true, staysDuringTurn: true },
  leaveSeat: { tintsStatusBar: true, staysDuringTurn: true },
  handHistory: { tintsStatusBar: true },
  dealMaking: { tintsStatusBar: true },
  gameStats: { tintsStatusBar: true },
  miniDetails: { tintsStatusBar: true },
  chat: { tintsStatusBar: true },
  handRankings: { tintsStatusBar: true },
  bettingOptions: { tintsStatusBar: true },
  tooltip: { staysDuringTurn: true, ignoresTouches: true },
}
export const sharedPopupOrder = Object.keys(sharedPopupBehaviour)

/** Returns the kinds of the open popups that accept touches. */
export const getTouchableSharedPopups = (openPopups: readonly SharedPopup[]) =>
  openPopups.flatMap(({ kind }) => (sharedPopupBehaviour[kind].ignoresTouches ? [] : [kind]))
