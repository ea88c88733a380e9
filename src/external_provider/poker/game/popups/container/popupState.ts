import type { NumberLike } from '#poker/core/toNumber'
import type { OwnTurn } from '#poker/services/table/board/actionModels'
import type { PlayerModel } from '#poker/services/table/board/playerModel'
import type { BuyInInfo } from '#poker/services/table/board/tableInfo'
import type { BreakTimer, RebuyTimer, TournamentMessageModel } from '#poker/services/table/board/tournamentModels'
import type { AddonLoadModel, ManualRebuyModel } from '#poker/services/table/tournament/rebuys'
import { addPopup } from '../addPopup'

/** The server's top-up offer. Empty until the server has responded. */
export type TopupInfo = {
  topupLoad?: boolean
  errorCode?: NumberLike
  message?: string
  balance?: NumberLike
  minimumBuyIn?: NumberLike
  maximumBuyIn?: NumberLike
  tableId?: NumberLike
  blind?: string
}

/** Data of a table's popups, by kind. */
type PopupData = {
  break: { timer: BreakTimer }
  banner: { message: TournamentMessageModel }
  /** `info` is set once the seat is reserved. Until then the popup shows a spinner, and the player can't close it. */
  buyIn: { info?: BuyInInfo }
  /** With `selfEmojiOnly`, emoji appear at the player's own seat and are never thrown at an opponent. */
  statistics: { player: PlayerModel; initialTab: number; selfEmojiOnly: boolean }
  rebuy: { offer: RebuyTimer }
  manualRebuy: { offer: ManualRebuyModel }
  addOn: { offer: AddonLoadModel }
  topup: { info: TopupInfo }
  addCash: object
  /** The only button leaves the table. */
  warning: { text: string }
  /** The turn in which the player was asked to confirm the fold. */
  fold: { turn: OwnTurn }
  serverRestart: { text: string }
  seatReserved: object
  alert: { text: string }
  /** The menu for arranging the table windows. */
  layouts: object
  location: object
  result: { result: TournamentMessageModel }
  moved: object
  toast: { text: string }
}
export type PopupKind = keyof PopupData
export type PopupOf<Kind extends PopupKind> = { kind: Kind } & PopupData[Kind]
export type Popup = { [Kind in PopupKind]: PopupOf<Kind> }[PopupKind]

type PopupBehaviour = {
  /** Whether the popup also tints the area behind the phone's status bar, which it can't cover. */
  tintsStatusBar?: true
  /** When the popup closes automatically: when the player acts, or already when the player's turn starts. */
  closesOn?: 'action' | 'turn'
  /** Whether the popup needs the server. If so, it is hidden while disconnected. */
  needsServer?: true
  ignoresTouches?: true
}

/** Behaviour of each kind of popup. Later entries are drawn above earlier ones. */
const popupBehaviour: Record<PopupKind, PopupBehaviour> = {
  break: { closesOn: 'action', ignoresTouches: true },
  banner: { closesOn: 'action', ignoresTouches: true },
  statistics: { tintsStatusBar: true, closesOn: 'turn' },
  buyIn: { tintsStatusBar: true, needsServer: true },
  rebuy: { tintsStatusBar: true, needsServer: true },
  manualRebuy: { tintsStatusBar: true, needsServer: true },
  addOn: { tintsStatusBar: true, needsServer: true },
  topup: { tintsStatusBar: true, needsServer: true },
  addCash: { tintsStatusBar: true },
  warning: { tintsStatusBar: true },
  fold: { tintsStatusBar: true, closesOn: 'action' },
  serverRestart: { tintsStatusBar: true },
  seatReserved: { tintsStatusBar: true },
  alert: { tintsStatusBar: true },
  layouts: { closesOn: 'action' },
  location: {},
  result: { tintsStatusBar: true },
  moved: { ignoresTouches: true },
  toast: { ignoresTouches: true },
}
const popupOrder = Object.keys(popupBehaviour)

/** State of a table's popups. */
export type PopupState = {
  /** The open popups in drawing order, at most one of each kind. */
  open: readonly Popup[]
  /** Time in milliseconds after which the banner closes, if its message closes automatically. */
  messageCloseDelay: number
  /** The latest tournament message since the table last became visible. Handled when it becomes visible again. */
  lastTournamentMessage?: TournamentMessageModel
  /** Whether the break countdown has opened. After it is closed, it can't open again until this is reset to false. */
  breakTimerLocked: boolean
  /** Whether the player has received a tournament result. They may then stay when the tournament closes the table. */
  hasResult: boolean
}

export const createEmptyPopupState = (): PopupState => ({
  open: [],
  messageCloseDelay: 1000,
  breakTimerLocked: false,
  hasResult: false,
})

/** A function that opens or closes popups by returning the next state. */
export type PopupChange = (popups: PopupState) => PopupState

export const findPopup = <Kind extends PopupKind>({ open }: PopupState, kind: Kind) =>
  open.find((popup): popup is PopupOf<Kind> & Popup => popup.kind === kind)

export const openPopup =
  (popup: Popup): PopupChange =>
  (popups) => ({ ...popups, open: addPopup(popups.open, popup, popupOrder) })

/** Closes all popups for which `shouldClose` returns true. */
export const closePopupsWhere =
  (shouldClose: (popup: Popup) => boolean): PopupChange =>
  (popups) =>
    popups.open.some(shouldClose) ? { ...popups, open: popups.open.filter((popup) => !shouldClose(popup)) } : popups

export const closePopups = (...kinds: PopupKind[]): PopupChange => closePopupsWhere(({ kind }) => kinds.includes(kind))

/**
 * Closes the popups that end when the player acts. With `isTurnOnly`, closes only those that already end when the
 * player's turn starts.
 */
export const closePopupsOnAction = (isTurnOnly = false): PopupChange =>
  closePopupsWhere(({ kind }) => {
    const { closesOn } = popupBehaviour[kind]
    return isTurnOnly ? closesOn === 'turn' : closesOn !== undefined
  })

export const needsConnection = ({ kind }: Popup) => popupBehaviour[kind].needsServer === true

export const isStatusBarTinted = ({ open }: PopupState) => open.some(({ kind }) => popupBehaviour[kind].tintsStatusBar)

/** Returns the kinds of the open popups that accept touches. */
export const getTouchablePopups = ({ open }: PopupState) =>
  open.flatMap(({ kind }) => (popupBehaviour[kind].ignoresTouches ? [] : [kind]))
