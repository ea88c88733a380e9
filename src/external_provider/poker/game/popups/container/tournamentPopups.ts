import { TournamentNoticeId } from '#poker/services/protocol/tournamentCodes'
import type { BreakTimer, TournamentMessageModel } from '#poker/services/table/board/tournamentModels'
import type { BoardModel } from '#poker/services/table/boardModel'
import { closeAllPopups, closeOutdatedPopups, openActiveRebuyOffer, syncBuyIn } from './popupChanges'
import { type PopupChange, closePopups, closePopupsOnAction, findPopup, openPopup } from './popupState'

/** Ids of messages after which the player leaves the table. After `CLOSED`, players with a result may stay. */
const LEAVE_TABLE_IDS: number[] = [302, TournamentNoticeId.CLOSED, 310]

export const shouldLeaveTable = ({ messageId }: TournamentMessageModel, mayStay: boolean) =>
  LEAVE_TABLE_IDS.includes(messageId) && !(messageId === TournamentNoticeId.CLOSED && mayStay)

const isBreakCountdown = ({ messageId }: { messageId: number }) =>
  messageId === TournamentNoticeId.BREAK_IN_MINUTES || messageId === TournamentNoticeId.BREAK_IN_SECONDS

/** Returns how long a message is shown, in milliseconds. Longer texts are shown for longer. */
const getReadingTimeMs = (text: string) => (text.length <= 20 ? 2000 : text.length <= 40 ? 4000 : 7000)
/** How long a banner stays open, in milliseconds, if it was still open when the table became visible. */
const MISSED_MESSAGE_MS = 300

export const showTournamentMessage =
  (message: TournamentMessageModel): PopupChange =>
  (popups) =>
    openMessagePopup(message)({ ...popups, messageCloseDelay: getReadingTimeMs(String(message.message)) })

const openMessagePopup =
  (message: TournamentMessageModel): PopupChange =>
  (popups) => {
    // Keep the open popup, because the server may repeat the result after a reconnect.
    if (message.messageId === TournamentNoticeId.OWN_RESULT && findPopup(popups, 'result')) return popups
    if (message.messageId === TournamentNoticeId.OWN_RESULT)
      return { ...openPopup({ kind: 'result', result: message })(closePopupsOnAction()(popups)), hasResult: true }
    if (message.messageId === TournamentNoticeId.WARNING)
      return openPopup({ kind: 'warning', text: String(message.message) })(popups)
    return isBreakCountdown(message) ? popups : openOrCloseBanner(message)(popups)
  }

/** Shows a message in the banner. If `showPopUp` is false, closes the banner instead. */
const openOrCloseBanner =
  (message: TournamentMessageModel): PopupChange =>
  (popups) => {
    const withBanner = findPopup(popups, 'banner') ? openPopup({ kind: 'banner', message })(popups) : popups
    if (message.messageId === TournamentNoticeId.SHOWN_IF_FLAGGED)
      return message.showPopUp ? openBanner(message)(popups) : closeBannerAndCountdown(popups)
    const withoutBreak = showBreakTimer()(withBanner)
    return message.showPopUp ? openBanner(message)(withoutBreak) : { ...withoutBreak, breakTimerLocked: false }
  }

/** Opens the banner in place of the break countdown, because they would overlap. */
const openBanner =
  (message: TournamentMessageModel): PopupChange =>
  (popups) =>
    openPopup({ kind: 'banner', message })(closePopups('break')(popups))
export const closeBannerAndCountdown = closePopups('banner', 'break')

/**
 * Opens or updates the break countdown, or closes it if there is no `timer`. While `breakTimerLocked` is set, only
 * updates an open countdown.
 */
const showBreakTimer =
  (timer?: BreakTimer): PopupChange =>
  (popups) => {
    if (popups.breakTimerLocked)
      return timer && findPopup(popups, 'break') ? openPopup({ kind: 'break', timer })(popups) : popups
    if (!timer) return closePopups('break')(popups)
    return { ...openPopup({ kind: 'break', timer })(closePopups('banner')(popups)), breakTimerLocked: true }
  }

/** Opens, updates or closes the countdown of a tournament break. */
export const updateBreakCountdown =
  (timer: BreakTimer, { boardInfo }: BoardModel): PopupChange =>
  (popups) => {
    // A player with a result is out of the tournament and doesn't wait for the break to end.
    if (popups.hasResult) return popups
    // The countdown would cover the board, so hide it until the hand is over.
    if (boardInfo.playGroupId > 0) return closePopups('break')(popups)
    // Don't replace a message that closes automatically. The countdown returns afterwards.
    if (findPopup(popups, 'banner')?.message.autoClose) return { ...popups, breakTimerLocked: false }
    const { messageId, minutes, seconds } = timer
    if (messageId === TournamentNoticeId.BREAK_IN_SECONDS)
      return seconds > 1 ? showBreakTimer(timer)(popups) : closePopups('break')(popups)
    const hasTimeLeft = messageId === TournamentNoticeId.BREAK_IN_MINUTES && (seconds > 1 || minutes > 0)
    return showBreakTimer(hasTimeLeft ? timer : undefined)({ ...popups, breakTimerLocked: false })
  }

const IDS_SHOWN_LATE: number[] = [TournamentNoticeId.LONG_BREAK, TournamentNoticeId.WARNING]

/**
 * Updates the popups when the table becomes visible. If the player has missed a warning or the notice of a long break,
 * shows it now.
 */
export const showMissedPopups =
  (board: BoardModel): PopupChange =>
  (before) => {
    const missed = before.lastTournamentMessage
    let popups = openActiveRebuyOffer(board)(syncBuyIn(board)(closeOutdatedPopups(board)(before)))
    if (missed) popups = { ...popups, messageCloseDelay: MISSED_MESSAGE_MS }
    // The countdown of a break is already up to date, because it also runs while the table is in the background.
    if (missed && isBreakCountdown(missed)) return popups
    popups = { ...popups, lastTournamentMessage: undefined }
    if (!missed?.messageId) popups = closeAllPopups(popups)
    else if (IDS_SHOWN_LATE.includes(missed.messageId)) popups = openMessagePopup(missed)(popups)
    return resumeBreakCountdown(board)(syncLongBreakBanner(board)(popups))
  }

/** Shows the banner for the long break of a multi-day tournament, or closes any other banner. */
export const syncLongBreakBanner = ({ message }: BoardModel) =>
  message?.messageId === TournamentNoticeId.LONG_BREAK ? openMessagePopup(message) : closePopups('banner')

const resumeBreakCountdown = (board: BoardModel): PopupChange => {
  const { tourneyBreakTimer: timer } = board
  const hasNoCountdown = !timer.messageId || timer.messageId === TournamentNoticeId.LONG_BREAK
  return hasNoCountdown ? (popups) => popups : updateBreakCountdown(timer, board)
}

/** Shows the tournament result after the winner animation. */
export const showResult: PopupChange = (popups) => {
  const popup = findPopup(popups, 'result')
  return popup ? openPopup({ ...popup, result: { ...popup.result, showWinning: false } })(popups) : popups
}
