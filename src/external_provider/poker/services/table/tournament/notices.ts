import { toNumber } from '#poker/core/toNumber'
import { toText } from '#shared/text'
import type { TournamentNotice } from '#poker/services/protocol/tournament'
import { TournamentNoticeId } from '#poker/services/protocol/tournamentCodes'
import type { BreakTimer, TournamentMessageModel } from '../board/tournamentModels'
import type { BoardModel } from '../boardModel'
import { formatBlindsNotice, parseAllDigits } from './textFormats'

const PERSISTENT_NOTICE_IDS: number[] = [
  TournamentNoticeId.LONG_BREAK,
  TournamentNoticeId.BREAK_IN_MINUTES,
  TournamentNoticeId.BREAK_IN_SECONDS,
  TournamentNoticeId.COUNTDOWN,
  TournamentNoticeId.HIDEABLE,
]

/** Parses a tournament notice. Stores the break time on the board, for the table's countdown. */
export function tournamentMessageUpdate(board: BoardModel, notice: TournamentNotice): TournamentMessageModel {
  const message = toText(notice.message)
  const messageId = toNumber(notice.messageId)
  const remainingMinutes = toNumber(notice.remainingMinutes)
  const remainingSeconds = toNumber(notice.remainingSeconds)
  const rank = toText(notice.rank)
  const isBreak = messageId === TournamentNoticeId.BREAK_IN_MINUTES || messageId === TournamentNoticeId.BREAK_IN_SECONDS
  const isResult = messageId === TournamentNoticeId.OWN_RESULT
  const isWinner = toNumber(rank) === 1
  board.tourneyBreakTimer = {
    seconds: remainingSeconds,
    minutes: remainingMinutes,
    messageId,
    showPopup: (isBreak && remainingMinutes > 1) || remainingSeconds > 0,
  }
  return {
    roomId: toText(notice.roomId),
    tournamentId: toNumber(notice.tournamentId),
    message,
    messageId,
    tourneyBreakTimer: board.tourneyBreakTimer,
    remainingSeconds: getRemainingTime(messageId, message, board.tourneyBreakTimer),
    autoClose:
      !PERSISTENT_NOTICE_IDS.includes(messageId) ||
      (messageId === TournamentNoticeId.COUNTDOWN && parseAllDigits(message) === 1),
    prizeAmount: toNumber(notice.prizeAmount),
    prizeType: toNumber(notice.prizeType),
    parentTourneyName: toText(notice.parentTournamentName),
    rank: toNumber(rank) || (isResult ? parseAllDigits(message) : '-'),
    showPopUp:
      messageId === TournamentNoticeId.LONG_BREAK || messageId === TournamentNoticeId.HIDEABLE
        ? !notice.hide
        : !isResult,
    blinds: messageId === TournamentNoticeId.BLINDS_UP ? formatBlindsNotice(message) : '-',
    showResult: isResult && !isWinner,
    showWinning: isWinner,
    prizeWon: notice.playerWon ?? false,
  }
}

function getRemainingTime(messageId: number, message: string, { minutes, seconds }: BreakTimer) {
  if (messageId === TournamentNoticeId.BREAK_IN_MINUTES) return minutes
  return messageId === TournamentNoticeId.BREAK_IN_SECONDS ? seconds : parseAllDigits(message)
}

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
