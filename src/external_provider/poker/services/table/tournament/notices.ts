import type { TournamentNotice } from '#poker/services/protocol/tournament'
import type { BoardModel, TournamentMessageModel } from '../boardModel'
import { blindsUpText, numberIn } from './texts'

/** What is special about some of the numbered messages; the others are plain notices. */
const Notice = {
  BLINDS_UP: 303,
  LONG_BREAK: 305,
  BREAK_IN_MINUTES: 306,
  BREAK_IN_SECONDS: 307,
  OWN_RESULT: 308,
  COUNTDOWN: 309,
  HIDEABLE: 311,
} as const

const STAYS_OPEN: number[] = [
  Notice.LONG_BREAK,
  Notice.BREAK_IN_MINUTES,
  Notice.BREAK_IN_SECONDS,
  Notice.COUNTDOWN,
  Notice.HIDEABLE,
]

/** Reads a notice and keeps its break for the table's countdown. */
export function tournamentMessageUpdate(board: BoardModel, notice: TournamentNotice): TournamentMessageModel {
  const { message = '', messageId = 0, remainingMinutes = 0, remainingSeconds = 0, rank } = notice
  const isBreak = messageId === Notice.BREAK_IN_MINUTES || messageId === Notice.BREAK_IN_SECONDS
  const isResult = messageId === Notice.OWN_RESULT
  const isWinner = Number(rank) === 1
  board.tourneyBreakTimer = {
    seconds: remainingSeconds,
    minutes: remainingMinutes,
    messageId,
    showPopup: (isBreak && remainingMinutes > 1) || remainingSeconds > 0,
  }
  return {
    roomId: notice.roomId ?? '',
    tournamentId: notice.tournamentId ?? 0,
    message,
    messageId,
    tourneyBreakTimer: board.tourneyBreakTimer,
    remainingSeconds: secondsOf(messageId, notice),
    autoClose: !STAYS_OPEN.includes(messageId) || (messageId === Notice.COUNTDOWN && numberIn(message) === 1),
    prizeAmount: notice.prizeAmount ?? 0,
    prizeType: notice.prizeType ?? 0,
    parentTourneyName: notice.parentTournamentName ?? '',
    rank: rank || (isResult ? numberIn(message) : '-'),
    showPopUp: messageId === Notice.LONG_BREAK || messageId === Notice.HIDEABLE ? !notice.hide : !isResult,
    blinds: messageId === Notice.BLINDS_UP ? blindsUpText(message) : '-',
    showResult: isResult && !isWinner,
    showWinning: isWinner,
    prizeWon: notice.playerWon ?? false,
  }
}

function secondsOf(messageId: number, { message = '', remainingMinutes = 0, remainingSeconds = 0 }: TournamentNotice) {
  if (messageId === Notice.BREAK_IN_MINUTES) return remainingMinutes
  return messageId === Notice.BREAK_IN_SECONDS ? remainingSeconds : numberIn(message)
}

/** A table without a notice. */
export const emptyTournamentMessageModel = (): TournamentMessageModel => ({
  roomId: '',
  tournamentId: 0,
  message: 0,
  messageId: 0,
  tourneyBreakTimer: { seconds: 0, minutes: 0, messageId: 0, showPopup: false },
  remainingSeconds: 0,
  autoClose: false,
  prizeAmount: 0,
  prizeType: 0,
  parentTourneyName: '',
  rank: 0,
  showPopUp: false,
  blinds: '-',
  showResult: false,
  showWinning: false,
})
