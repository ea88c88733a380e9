import { Notice } from '#poker/services/protocol/tournamentCodes'
import type { BreakTimer, TournamentMessageModel } from '#poker/services/table/board/tournamentModels'
import type { BoardModel } from '#poker/services/table/boardModel'
import { closeAllPopups, dropOutdated, followRebuy, followSeat } from './openings'
import { type Change, drop, dropLookedAt, find, put } from './popupState'

/** Nothing is left to do at this table. One that has closed still keeps whoever reads his result or watches on. */
const ENDS_TABLE: number[] = [302, Notice.CLOSED, 310]

export const endsTable = ({ messageId }: TournamentMessageModel, mayStay: boolean) =>
  ENDS_TABLE.includes(messageId) && !(messageId === Notice.CLOSED && mayStay)

const isBreak = ({ messageId }: { messageId: number }) =>
  messageId === Notice.BREAK_IN_MINUTES || messageId === Notice.BREAK_IN_SECONDS

/** Longer texts are read longer. */
const readingTime = (text: string) => (text.length <= 20 ? 2000 : text.length <= 40 ? 4000 : 7000)
/** A message that was missed has been late already. */
const MISSED_FOR = 300

export const takeTournamentMessage =
  (message: TournamentMessageModel): Change =>
  (popups) =>
    show(message)({ ...popups, messageCloseDelay: readingTime(String(message.message)) })

const show =
  (message: TournamentMessageModel): Change =>
  (popups) => {
    // He reads it already when it is told again on another line.
    if (message.messageId === Notice.OWN_RESULT && find(popups, 'result')) return popups
    if (message.messageId === Notice.OWN_RESULT)
      return { ...put({ kind: 'result', result: message })(dropLookedAt()(popups)), hasResult: true }
    if (message.messageId === Notice.WARNING) return put({ kind: 'warning', text: String(message.message) })(popups)
    return isBreak(message) ? popups : showMessage(message)(popups)
  }

/** A message that is not to be shown closes the banner on the screen, which takes itself away. */
const showMessage =
  (message: TournamentMessageModel): Change =>
  (popups) => {
    const withBanner = find(popups, 'banner') ? put({ kind: 'banner', message })(popups) : popups
    if (message.messageId === Notice.BY_ITS_FLAG)
      return message.showPopUp ? showBanner(message)(popups) : closeBanner(popups)
    const withoutBreak = showBreakTimer()(withBanner)
    return message.showPopUp ? showBanner(message)(withoutBreak) : { ...withoutBreak, breakTimerLocked: false }
  }

/** The banner and the countdown of a break lie in the same place. */
const showBanner =
  (message: TournamentMessageModel): Change =>
  (popups) =>
    put({ kind: 'banner', message })(drop('break')(popups))
export const closeBanner = drop('banner', 'break')

const showBreakTimer =
  (timer?: BreakTimer): Change =>
  (popups) => {
    if (popups.breakTimerLocked) return timer && find(popups, 'break') ? put({ kind: 'break', timer })(popups) : popups
    if (!timer) return drop('break')(popups)
    return { ...put({ kind: 'break', timer })(drop('banner')(popups)), breakTimerLocked: true }
  }

/** One second of a break, or of the time until then. */
export const tickBreak =
  (timer: BreakTimer, { boardInfo }: BoardModel): Change =>
  (popups) => {
    // For him there is nothing to wait for.
    if (popups.hasResult) return popups
    // The hand is played to its end, and he has to see the board.
    if (boardInfo.playGroupId > 0) return drop('break')(popups)
    // A notice is read first; the countdown comes back after it.
    if (find(popups, 'banner')?.message.autoClose) return { ...popups, breakTimerLocked: false }
    const { messageId, minutes, seconds } = timer
    if (messageId === Notice.BREAK_IN_SECONDS)
      return seconds > 1 ? showBreakTimer(timer)(popups) : drop('break')(popups)
    const isLeft = messageId === Notice.BREAK_IN_MINUTES && (seconds > 1 || minutes > 0)
    return showBreakTimer(isLeft ? timer : undefined)({ ...popups, breakTimerLocked: false })
  }

const SHOWN_LATE: number[] = [Notice.LONG_BREAK, Notice.WARNING]

/** The table comes to the front: what the player has missed and still has to know. */
export const comeToFront =
  (board: BoardModel): Change =>
  (before) => {
    const missed = before.lastTournamentMessage
    let popups = followRebuy(board)(followSeat(board)(dropOutdated(board)(before)))
    if (missed) popups = { ...popups, messageCloseDelay: MISSED_FOR }
    // The countdown goes on by itself.
    if (missed && isBreak(missed)) return popups
    popups = { ...popups, lastTournamentMessage: undefined }
    if (!missed?.messageId) popups = closeAllPopups(popups)
    else if (SHOWN_LATE.includes(missed.messageId)) popups = show(missed)(popups)
    return currentBreak(board)(standingMessage(board)(popups))
  }

/** A break of a tournament of several days stays on its table. */
export const standingMessage = ({ message }: BoardModel) =>
  message?.messageId === Notice.LONG_BREAK ? show(message) : drop('banner')

const currentBreak = (board: BoardModel): Change => {
  const { tourneyBreakTimer: timer } = board
  const isNone = !timer.messageId || timer.messageId === Notice.LONG_BREAK
  return isNone ? (popups) => popups : tickBreak(timer, board)
}

/** The winner's animation has run to its end. */
export const showResult: Change = (popups) => {
  const popup = find(popups, 'result')
  return popup ? put({ ...popup, result: { ...popup.result, showWinning: false } })(popups) : popups
}
