import type { GameDataService } from '#poker/services/table/GameDataService'

/** The table that a popup was opened for. It takes its popups along when it closes or moves. */
export type Where = { table: GameDataService; roomId: number; lobbyId: number }

/** What each kind of popup shows that all open tables share. */
type Contents = {
  menu: Where
  theme: Where
  settings: Where
  exitTable: Where
  leaveSeat: Where
  handHistory: Where
  dealMaking: Where
  gameStats: Where
  miniDetails: Where
  /** 5 is a moderator of the chat. */
  chat: Where & { playerType: number }
  handRankings: { table?: undefined }
  bettingOptions: Where
  tooltip: { text: string; table?: undefined }
}
export type SharedKind = keyof Contents
export type SharedPopupOf<Kind extends SharedKind> = { kind: Kind } & Contents[Kind]
export type SharedPopup = { [Kind in SharedKind]: SharedPopupOf<Kind> }[SharedKind]

type Nature = {
  /** The launcher's room behind the table is dimmed too. */
  dims?: true
  /** While the game goes on: the player is being asked, or it goes by itself. */
  stays?: true
  takesNoTouch?: true
}

/** What follows from the kind of a popup. Later ones lie above earlier ones. */
export const sharedNatures: Record<SharedKind, Nature> = {
  menu: {},
  theme: { dims: true },
  settings: {},
  exitTable: { dims: true, stays: true },
  leaveSeat: { dims: true, stays: true },
  handHistory: { dims: true },
  dealMaking: { dims: true },
  gameStats: { dims: true },
  miniDetails: { dims: true },
  chat: { dims: true },
  handRankings: { dims: true },
  bettingOptions: { dims: true },
  tooltip: { stays: true, takesNoTouch: true },
}
export const sharedOrder = Object.keys(sharedNatures)

/** The popups that take touches. */
export const touchedShared = (open: readonly SharedPopup[]) =>
  open.flatMap(({ kind }) => (sharedNatures[kind].takesNoTouch ? [] : [kind]))
