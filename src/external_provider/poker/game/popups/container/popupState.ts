import type { Num } from '#poker/core/num'
import type {
  BreakTimer,
  BuyInInfo,
  PlayerModel,
  RebuyTimer,
  TournamentMessageModel,
} from '#poker/services/table/boardModel'
import type { AddonLoadModel, ManualRebuyModel } from '#poker/services/table/tournament/rebuys'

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

/** Which popups of one table are open, and what they show. */
export type PopupState = {
  /** Something is open that a tap on an action button closes. */
  popupOpen: boolean
  /** The menu that arranges the windows of all tables. */
  showLayouts: boolean

  openBuyIn: boolean
  isBuyInCloseBtnEnabled: boolean
  /** Comes with the reservation; the buy-in waits for it. */
  storedBuyInInfo?: BuyInInfo
  showReservedPopup: boolean
  showSufficentBalancePopup: boolean
  showlocationPermissionPopup: boolean

  openTopupPopup: boolean
  topupInfo: TopupInfo
  foldActionPopUp: boolean

  openStatistics: boolean
  statisticsPlayer?: PlayerModel
  statisticsInitialTab: number
  /** Emoji go to the own seat. */
  statisticsSelfEmojiOnly: boolean

  openReBuyPopUp: boolean
  /** Closing leaves the tournament: no choice any more for a player who has answered. */
  disableReBuyPopUpCloseBtn: boolean
  rebuyOffer?: RebuyTimer
  openManualReBuyPopUp: boolean
  manualRebuyOffer?: ManualRebuyModel
  addOnPopUp: boolean
  addonOffer?: AddonLoadModel

  toastInfo: { show: boolean; message: string }
  showTableAlertMessage: boolean
  showWarningAlert: boolean
  /** Of the alert and of the warning. */
  tableAlertMessage: string
  serverRestart: { show: boolean; message: string }
  tableShiftNotice: boolean

  showTableMessage: boolean
  tableMessage?: TournamentMessageModel
  /** How long a message stays that closes by itself. */
  messageCloseDelay: number
  /** The last one since the table came to the front; it is shown again when the table comes back. */
  lastTournamentMessage?: TournamentMessageModel
  showTourneyBreakTime: boolean
  breakTimerInfo?: BreakTimer
  /** The countdown has been shown and takes no further orders until the next tick. */
  breakTimerLocked: boolean
  resultInfo?: TournamentMessageModel
}

export const noPopups = (): PopupState => ({
  popupOpen: false,
  showLayouts: false,
  openBuyIn: false,
  isBuyInCloseBtnEnabled: false,
  showReservedPopup: false,
  showSufficentBalancePopup: false,
  showlocationPermissionPopup: false,
  openTopupPopup: false,
  topupInfo: {},
  foldActionPopUp: false,
  openStatistics: false,
  statisticsInitialTab: 0,
  statisticsSelfEmojiOnly: false,
  openReBuyPopUp: false,
  disableReBuyPopUpCloseBtn: false,
  openManualReBuyPopUp: false,
  addOnPopUp: false,
  toastInfo: { show: false, message: '' },
  showTableAlertMessage: false,
  showWarningAlert: false,
  tableAlertMessage: '',
  serverRestart: { show: false, message: '' },
  tableShiftNotice: false,
  showTableMessage: false,
  messageCloseDelay: 1000,
  showTourneyBreakTime: false,
  breakTimerLocked: false,
})

/** What takes touches now. */
export const touchedPopups = ({ serverRestart, resultInfo, ...popups }: PopupState) => [
  ...TAKE_TOUCHES.filter((name) => popups[name]),
  ...(serverRestart.show ? ['serverRestart'] : []),
  ...(resultInfo?.showResult ? ['result'] : []),
]
const TAKE_TOUCHES = [
  'openBuyIn',
  'showReservedPopup',
  'showSufficentBalancePopup',
  'showlocationPermissionPopup',
  'openTopupPopup',
  'foldActionPopUp',
  'openStatistics',
  'openReBuyPopUp',
  'openManualReBuyPopUp',
  'addOnPopUp',
  'showTableAlertMessage',
  'showWarningAlert',
] as const

/** Popups in a frame; while one is open the launcher's room behind the table is dimmed too. */
export const isFramed = (popups: PopupState) =>
  popups.openBuyIn ||
  popups.openStatistics ||
  popups.openTopupPopup ||
  popups.showSufficentBalancePopup ||
  popups.openReBuyPopUp ||
  popups.openManualReBuyPopUp ||
  popups.addOnPopUp ||
  popups.showWarningAlert ||
  !!popups.resultInfo?.showResult
