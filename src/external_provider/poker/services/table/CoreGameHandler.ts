import { num, type Num } from '#poker/core/num'
import { seatOf, type BoardModel } from './boardModel'
import { isOwn } from './self'

type Tick = (board: BoardModel) => void

/** Milliseconds that small news may wait for others. */
const PATIENCE = 2000

/** Seconds in which the server's next word is due, after a turn has ended or a request that can't wait. */
const SILENT_AFTER = 5

/** Tells once a second how many are left, first after a whole one. Started again, it drops its earlier run. */
class Countdown {
  private interval?: ReturnType<typeof setInterval>

  start(seconds: number, tick: (left: number) => void) {
    this.stop()
    const end = Date.now() + seconds * 1000
    let left = seconds
    this.interval = setInterval(() => {
      // While the app is away only the time of day goes on, and that may be set back.
      left = Math.min(left - 1, Math.ceil((end - Date.now()) / 1000))
      tick(left)
    }, 1000)
  }

  stop() {
    clearInterval(this.interval)
    this.interval = undefined
  }
}

/**
 * The clocks of one table. Three count down what the server has named once, on the board, and `onTick` tells the views: a
 * player's turn, the break of a tournament, the own reservation. Two wait for the server's next word, which is late when the
 * line is silent. The last one gathers small news.
 */
export class CoreGameHandler {
  private turn = new Countdown()
  private tourneyBreak = new Countdown()
  private buyIn = new Countdown()
  private news?: ReturnType<typeof setTimeout>
  private answer?: ReturnType<typeof setTimeout>

  /**
   * A time below 0 leaves a running countdown alone; with 0 it ticks once. `onSilence` hears when the time has run out
   * and nothing has followed.
   */
  updateTimer(board: BoardModel, seconds: number, tableIndex: Num, onTick: Tick, onSilence?: () => void) {
    const seatNumber = num(tableIndex, -1)
    if (seconds < 0 || !seatOf(board, seatNumber)) return
    this.turn.start(seconds, (left) => {
      if (left <= 0) {
        this.turn.stop()
        if (onSilence) this.awaitNextTurn(onSilence)
      }
      // Looked up at each tick: players come and go while the clock runs.
      const player = seatOf(board, seatNumber)
      if (player) {
        player.timerModel.timeCounter = left
        if (player.timerModel.extraTime && isOwn(player.userId)) player.timerModel.reminingExtraTime = Math.max(left, 0)
      }
      onTick(board)
    })
  }

  /** Whatever follows a turn stops its clock or starts it anew. */
  private awaitNextTurn(onSilence: () => void) {
    let waited = 0
    this.turn.start(SILENT_AFTER, () => {
      // What was said while the app was away has yet to be read.
      waited += 1
      if (waited < SILENT_AFTER) return
      this.turn.stop()
      onSilence()
    })
  }

  /** Counts to the next whole minute, where the server's next word is due: 5:30 to 5:00, 5:00 to 4:00. */
  updateBreakTimer(minutes: number, seconds: number, messageId: number, board: BoardModel, onTick: Tick) {
    if (minutes <= 0) return
    this.tourneyBreak.stop()
    // The last minute stands still as the server has named it.
    if (minutes === 1) return onTick(board)
    const total = minutes * 60 + seconds
    const end = seconds > 0 ? minutes * 60 : total - 60
    const show = (left: number) => {
      board.tourneyBreakTimer = { minutes: Math.floor(left / 60), seconds: left % 60, messageId, showPopup: true }
      onTick(board)
    }
    show(total)
    this.tourneyBreak.start(total, (left) => {
      if (left <= end) this.tourneyBreak.stop()
      show(Math.max(left, end))
    })
  }

  /** Runs for the own reservation only. */
  updateBuyInTimer(board: BoardModel, userId: Num, seconds: number, onTick: Tick) {
    if (seconds < 0 || !isOwn(userId)) return
    this.buyIn.start(seconds, (left) => {
      if (left <= 0) this.buyIn.stop()
      board.buyInInfo.timer = Math.max(left, 0)
      onTick(board)
    })
  }

  /** A later request takes the place of the one before. The answer clears the timer. */
  awaitAnswer(onSilence: () => void) {
    clearTimeout(this.answer)
    return (this.answer = setTimeout(onSilence, SILENT_AFTER * 1000))
  }

  /** What has happened since is told with it. */
  tellLate(tell: () => void) {
    this.news ??= setTimeout(() => {
      this.news = undefined
      tell()
    }, PATIENCE)
  }

  stopTimer = () => this.turn.stop()
  stopBreakTimer = () => this.tourneyBreak.stop()
  stopBuyInTimer = () => this.buyIn.stop()

  /** The table is drawn anew or left; whoever is buying in goes on with that. */
  dispose = () => {
    this.stopBreakTimer()
    this.endHand()
  }

  /** The countdown to a break goes on: it may begin while the winners are shown. */
  endHand = () => {
    this.stopTimer()
    clearTimeout(this.answer)
    clearTimeout(this.news)
    this.news = undefined
  }
}
