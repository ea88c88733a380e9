import { num } from '#poker/core/num'
import { text } from '#shared/text'
import type { TournamentNotice } from '#poker/services/protocol/tournament'
import { Notice } from '#poker/services/protocol/tournamentCodes'
import type { BreakTimer, TournamentMessageModel } from '../board/tournamentModels'
import type { BoardModel } from '../boardModel'
import { blindsUpText, numberIn } from './texts'

const STAYS_OPEN: number[] = [
  Notice.LONG_BREAK,
  Notice.BREAK_IN_MINUTES,
  Notice.BREAK_IN_SECONDS,
  Notice.COUNTDOWN,
  Notice.HIDEABLE,
]

/** Reads a notice and keeps its break for the table's countdown. */
export function tournamentMessageUpdate(board: BoardModel, notice: TournamentNotice): TournamentMessageModel {
  const message = text(notice.message)
  const messageId = num(notice.messageId)
  const remainingMinutes = num(notice.remainingMinutes)
  const remainingSeconds = num(notice.remainingSeconds)
  const rank = text(notice.rank)
  const isBreak = messageId === Notice.BREAK_IN_MINUTES || messageId === Notice.BREAK_IN_SECONDS
  const isResult = messageId === Notice.OWN_RESULT
  const isWinner = num(rank) === 1
  board.tourneyBreakTimer = {
    seconds: remainingSeconds,
    minutes: remainingMinutes,
    messageId,
    showPopup: (isBreak && remainingMinutes > 1) || remainingSeconds > 0,
  }
  return {
    roomId: text(notice.roomId),
    tournamentId: num(notice.tournamentId),
    message,
    messageId,
    tourneyBreakTimer: board.tourneyBreakTimer,
    remainingSeconds: secondsOf(messageId, message, board.tourneyBreakTimer),
    autoClose: !STAYS_OPEN.includes(messageId) || (messageId === Notice.COUNTDOWN && numberIn(message) === 1),
    prizeAmount: num(notice.prizeAmount),
    prizeType: num(notice.prizeType),
    parentTourneyName: text(notice.parentTournamentName),
    rank: num(rank) || (isResult ? numberIn(message) : '-'),
    showPopUp: messageId === Notice.LONG_BREAK || messageId === Notice.HIDEABLE ? !notice.hide : !isResult,
    blinds: messageId === Notice.BLINDS_UP ? blindsUpText(message) : '-',
    showResult: isResult && !isWinner,
    showWinning: isWinner,
    prizeWon: notice.playerWon ?? false,
  }
}

function secondsOf(messageId: number, message: string, { minutes, seconds }: BreakTimer) {
  if (messageId === Notice.BREAK_IN_MINUTES) return minutes
  return messageId === Notice.BREAK_IN_SECONDS ? seconds : numberIn(message)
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
