import type { Num } from '#poker/core/num'
import type { OwnTurn } from '#poker/services/table/board/actionModels'
import type { PlayerModel } from '#poker/services/table/board/playerModel'
import type { BuyInInfo } from '#poker/services/table/board/tableInfo'
import type { BreakTimer, RebuyTimer, TournamentMessageModel } from '#poker/services/table/board/tournamentModels'
import type { AddonLoadModel, ManualRebuyModel } from '#poker/services/table/tournament/rebuys'
import { withPopup } from '../withPopup'

/** What may be added to the own stack; empty while the server is asked. */
export type TopupInfo = {
  topupLoad?: boolean
  errorCode?: Num
  message?: string
  balance?: Num
  minimumBuyIn?: Num
  maximumBuyIn?: Num
  tableId?: Num
  blind?: string
}

/** What each kind of popup shows. */
type Contents = {
  break: { timer: BreakTimer }
  banner: { message: TournamentMessageModel }
  /** The reservation brings the info; until then it waits, and cannot be closed. */
  buyIn: { info?: BuyInInfo }
  /** Emoji may go to the own seat alone. */
  statistics: { player: PlayerModel; initialTab: number; selfEmojiOnly: boolean }
  rebuy: { offer: RebuyTimer }
  manualRebuy: { offer: ManualRebuyModel }
  addOn: { offer: AddonLoadModel }
  topup: { info: TopupInfo }
  addCash: object
  /** Its one button leaves the table. */
  warning: { text: string }
  /** Asked about one turn of his. */
  fold: { turn: OwnTurn }
  serverRestart: { text: string }
  seatReserved: object
  alert: { text: string }
  /** The menu that arranges the windows of all tables. */
  layouts: object
  location: object
  result: { result: TournamentMessageModel }
  moved: object
  toast: { text: string }
}
export type PopupKind = keyof Contents
export type PopupOf<Kind extends PopupKind> = { kind: Kind } & Contents[Kind]
export type Popup = { [Kind in PopupKind]: PopupOf<Kind> }[PopupKind]

type Nature = {
  /** Slides up in a frame; meanwhile the launcher's room behind the table is dimmed too. */
  isFramed?: true
  /** The player only looks at it: it goes when he acts, or already when it is his turn. */
  goesWith?: 'action' | 'turn'
  /** Without a connection it waits out of sight, as the player has left it. */
  asksServer?: true
  takesNoTouch?: true
}

/** What follows from the kind of a popup. Later ones lie above earlier ones. */
const natures: Record<PopupKind, Nature> = {
  break: { goesWith: 'action', takesNoTouch: true },
  banner: { goesWith: 'action', takesNoTouch: true },
  statistics: { isFramed: true, goesWith: 'turn' },
  buyIn: { isFramed: true, asksServer: true },
  rebuy: { isFramed: true, asksServer: true },
  manualRebuy: { isFramed: true, asksServer: true },
  addOn: { isFramed: true, asksServer: true },
  topup: { isFramed: true, asksServer: true },
  addCash: { isFramed: true },
  warning: { isFramed: true },
  fold: { goesWith: 'action' },
  serverRestart: {},
  seatReserved: {},
  alert: {},
  layouts: { goesWith: 'action' },
  location: {},
  result: { isFramed: true },
  moved: { takesNoTouch: true },
  toast: { takesNoTouch: true },
}
const order = Object.keys(natures)

/** The popups of one table. */
export type PopupState = {
  /** One of a kind, the lowest first. */
  open: readonly Popup[]
  /** How long a message stays that closes by itself. */
  messageCloseDelay: number
  /** The last one since the table came to the front; it is shown again when the table comes back. */
  lastTournamentMessage?: TournamentMessageModel
  /** The countdown has been shown and takes no further orders until the next tick. */
  breakTimerLocked: boolean
  /** The player has his result; nothing sends him away from the table any more. */
  hasResult: boolean
}

export const noPopups = (): PopupState => ({
  open: [],
  messageCloseDelay: 1000,
  breakTimerLocked: false,
  hasResult: false,
})

/** How popups open and close: each function makes the next state from the one before. */
export type Change = (popups: PopupState) => PopupState

export const find = <Kind extends PopupKind>({ open }: PopupState, kind: Kind) =>
  open.find((popup): popup is PopupOf<Kind> & Popup => popup.kind === kind)

export const put =
  (popup: Popup): Change =>
  (popups) => ({ ...popups, open: withPopup(popups.open, popup, order) })

/** Closes all that answer to it. */
export const dropWhere =
  (goes: (popup: Popup) => boolean): Change =>
  (popups) =>
    popups.open.some(goes) ? { ...popups, open: popups.open.filter((popup) => !goes(popup)) } : popups

export const drop = (...kinds: PopupKind[]) => dropWhere(({ kind }) => kinds.includes(kind))

/** What the player only looks at goes when he acts, and some of it already when it is his turn. */
export const dropLookedAt = (isTurnOnly = false) =>
  dropWhere(({ kind }) => {
    const { goesWith } = natures[kind]
    return isTurnOnly ? goesWith === 'turn' : goesWith !== undefined
  })

export const asksServer = ({ kind }: Popup) => natures[kind].asksServer === true

export const isFramed = ({ open }: PopupState) => open.some(({ kind }) => natures[kind].isFramed)

/** The popups that take touches. */
export const touched = ({ open }: PopupState) => open.flatMap(({ kind }) => (natures[kind].takesNoTouch ? [] : [kind]))
