import type { BoardModel, BreakTimer, TournamentMessageModel } from '#poker/services/table/boardModel'
import { type Change, closeAllPopups, closeBuyIn, closePastRebuy, offerBuyIn, showWarning } from './openings'

/** What a tournament's numbered messages do to the popups of its table. */
const Message = {
  NONE: 0,
  LONG_BREAK: 305,
  BREAK_AHEAD: 306,
  BREAK_RUNS: 307,
  OWN_RESULT: 308,
  CLOSED_FOR_PLAYER: 312,
  BY_ITS_FLAG: 315,
} as const

/** Nothing is left to do at this table: 302, 310 and, unless the player is reading his result, 304. */
const ENDS_TABLE = [302, 304, 310]
const MAY_STAY = 304

export const endsTable = ({ messageId }: TournamentMessageModel, hasResult = false) =>
  ENDS_TABLE.includes(messageId) && !(messageId === MAY_STAY && hasResult)

const isBreak = ({ messageId }: { messageId: number }) =>
  messageId === Message.BREAK_AHEAD || messageId === Message.BREAK_RUNS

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
    if (message.messageId === Message.OWN_RESULT) return { ...popups, popupOpen: true, resultInfo: message }
    if (message.messageId === Message.CLOSED_FOR_PLAYER) return showWarning(String(message.message))(popups)
    if (isBreak(message)) return popups
    return showMessage(message)({ ...popups, tableMessage: message })
  }

/** A message that is not to be shown closes the banner on the screen, which takes itself away. */
const showMessage =
  ({ messageId, showPopUp }: TournamentMessageModel): Change =>
  (popups) => {
    if (messageId === Message.BY_ITS_FLAG) return showBanner(showPopUp)(popups)
    const withoutBreak = showBreakTimer(false)(popups)
    return showPopUp ? showBanner(true)(withoutBreak) : { ...withoutBreak, breakTimerLocked: false }
  }

/** The banner and the countdown of a break lie in the same place. */
export const showBanner =
  (isShown: boolean): Change =>
  (popups) => ({ ...popups, popupOpen: isShown, showTableMessage: isShown, showTourneyBreakTime: false })

const showBreakTimer =
  (isShown: boolean): Change =>
  (popups) => {
    if (popups.breakTimerLocked) return popups
    if (!isShown) return { ...popups, showTourneyBreakTime: false }
    return { ...popups, popupOpen: true, showTourneyBreakTime: true, showTableMessage: false, breakTimerLocked: true }
  }

/** One second of a break. */
export const tickBreak =
  (timer: BreakTimer): Change =>
  (popups) => {
    const { messageId, minutes, seconds } = timer
    if (messageId === Message.BREAK_RUNS)
      return seconds > 1
        ? showBreakTimer(true)({ ...popups, breakTimerInfo: timer })
        : { ...popups, showTourneyBreakTime: false }
    const unlocked = { ...popups, breakTimerLocked: false }
    if (messageId !== Message.BREAK_AHEAD) return showBreakTimer(false)(unlocked)
    return showBreakTimer(seconds > 1 || minutes > 0)({ ...unlocked, breakTimerInfo: timer })
  }

const SHOWN_LATE: number[] = [Message.LONG_BREAK, Message.OWN_RESULT, Message.CLOSED_FOR_PLAYER]

/** The table comes to the front: what the player has missed and still has to know. */
export const comeToFront =
  (board: BoardModel): Change =>
  (before) => {
    const missed = before.lastTournamentMessage
    let popups = closePastRebuy(board)(before)
    if (missed) popups = { ...popups, messageCloseDelay: MISSED_FOR }
    // The countdown goes on by itself.
    if (missed && isBreak(missed)) return popups
    popups = { ...popups, lastTournamentMessage: undefined }
    if (!missed || missed.messageId === Message.NONE) popups = closeAllPopups()(popups)
    else if (SHOWN_LATE.includes(missed.messageId)) popups = show(missed)(popups)
    popups = currentBreak(board)(standingMessage(board)(popups))
    return board.buyInInfo.active ? offerBuyIn(board)(popups) : closeBuyIn(popups)
  }

/** A break of a tournament of several days stays on its table. */
export const standingMessage =
  ({ message }: BoardModel): Change =>
  (popups) =>
    message?.messageId === Message.LONG_BREAK
      ? show(message)(popups)
      : { ...popups, popupOpen: false, showTableMessage: false }

const currentBreak =
  ({ tourneyBreakTimer: timer }: BoardModel): Change =>
  (popups) =>
    timer.messageId === Message.NONE || timer.messageId === Message.LONG_BREAK ? popups : tickBreak(timer)(popups)

// The own result

/** The winner's animation has run to its end. */
export const showResult: Change = ({ resultInfo, ...popups }) => ({
  ...popups,
  popupOpen: false,
  resultInfo: resultInfo && { ...resultInfo, showWinning: false, showResult: true },
})

/** The record stays: who has read his result is not sent away from the table. */
export const closeResult: Change = ({ resultInfo, ...popups }) => ({
  ...popups,
  popupOpen: false,
  resultInfo: resultInfo && { ...resultInfo, showWinning: false, showResult: false },
})
