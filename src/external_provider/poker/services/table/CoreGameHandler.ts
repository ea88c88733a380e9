import type { NumberLike } from '#poker/core/toNumber'
import { getRoundTripMs } from '#poker/services/transport/roundTrip'
import { getExactSecondsLeft } from './board/playerModel'
import { findSeatByNumber, type BoardModel } from './boardModel'
import { isOwnUserId } from './ownUser'

type TickHandler = (board: BoardModel) => void

/** Minor view updates are collected for this long and then shown together. */
const MINOR_UPDATE_DELAY_MS = 2000

/** How long to wait for the server after a turn or an urgent request before the connection counts as dead. */
const SILENCE_TIMEOUT_SECONDS = 5

/**
 * Calls `onTick` every second with the seconds left. If the time has a fraction, the first tick comes at its end.
 * Starting it again replaces the running countdown.
 */
class Countdown {
  private firstTick?: ReturnType<typeof setTimeout>
  private interval?: ReturnType<typeof setInterval>

  start(seconds: number, onTick: (secondsLeft: number) => void) {
    this.stop()
    const endTime = Date.now() + seconds * 1000
    let secondsLeft = Math.ceil(seconds)
    const tick = () => {
      // Timers pause while the app is in the background, so calculate the time left from the clock.
      // The player may set the clock back, so never count up.
      secondsLeft = Math.min(secondsLeft - 1, Math.ceil((endTime - Date.now()) / 1000))
      onTick(secondsLeft)
    }
    this.firstTick = setTimeout(
      () => {
        this.interval = setInterval(tick, 1000)
        tick()
      },
      (seconds % 1 || 1) * 1000,
    )
  }

  stop() {
    clearTimeout(this.firstTick)
    clearInterval(this.interval)
    this.interval = undefined
  }
}

/**
 * The timers of one table:
 * - Countdowns for the current turn, a tournament break and the player's seat reservation. They run without further
 *   messages from the server. Every second, a countdown updates the board and calls `onTick`.
 * - Timeouts that detect a dead connection, after a turn and after an urgent request.
 * - A delay that combines minor view updates.
 */
export class CoreGameHandler {
  private turnCountdown = new Countdown()
  private breakCountdown = new Countdown()
  private buyInCountdown = new Countdown()
  private minorUpdateTimer?: ReturnType<typeof setTimeout>
  private responseTimer?: ReturnType<typeof setTimeout>

  /**
   * Counts down a player's turn. Calls `onSilence` if the turn times out and the server doesn't continue the game. A
   * negative time is ignored, so a running countdown continues. With 0 seconds, `onTick` is called once.
   */
  updateTimer(board: BoardModel, seconds: number, tableIndex: NumberLike, onTick: TickHandler, onSilence?: () => void) {
    const actingPlayer = findSeatByNumber(board, tableIndex)
    if (seconds < 0 || !actingPlayer) return
    const exactSeconds = Math.max(0, getExactSecondsLeft(actingPlayer.timerModel) ?? seconds)
    this.turnCountdown.start(Math.min(seconds, exactSeconds), (secondsLeft) => {
      if (secondsLeft <= 0) {
        this.turnCountdown.stop()
        if (onSilence) this.detectSilenceAfterTurn(onSilence)
      }
      // Look up the seat on every tick, because its entry in `players` may have been replaced.
      const player = findSeatByNumber(board, tableIndex)
      if (player) {
        player.timerModel.timeCounter = secondsLeft
        if (player.timerModel.extraTime && isOwnUserId(player.userId))
          player.timerModel.reminingExtraTime = Math.max(secondsLeft, 0)
      }
      onTick(board)
    })
  }

  /** Calls `onSilence` after a timeout, unless a message restarts or stops the turn countdown first. */
  private detectSilenceAfterTurn(onSilence: () => void) {
    let tickCount = 0
    // The player's own countdown ends one round trip before the server's next message can arrive.
    const timeoutSeconds = SILENCE_TIMEOUT_SECONDS + Math.round(getRoundTripMs() / 1000)
    this.turnCountdown.start(timeoutSeconds, () => {
      // Count ticks instead of using the clock. Otherwise, the timeout could end right after a pause in the background,
      // before pending messages are read.
      tickCount += 1
      if (tickCount < timeoutSeconds) return
      this.turnCountdown.stop()
      onSilence()
    })
  }

  /**
   * Counts down a tournament break to the next full minute, for example from 5:30 to 5:00 or from 5:00 to 4:00. The
   * server then sends the time again.
   */
  updateBreakTimer(minutes: number, seconds: number, messageId: number, board: BoardModel, onTick: TickHandler) {
    if (minutes <= 0) return
    this.breakCountdown.stop()
    // If less than two minutes are left, show the time as the server sent it, without a countdown.
    if (minutes === 1) return onTick(board)
    const totalSeconds = minutes * 60 + seconds
    const endSeconds = seconds > 0 ? minutes * 60 : totalSeconds - 60
    const updateBoard = (secondsLeft: number) => {
      board.tourneyBreakTimer = {
        minutes: Math.floor(secondsLeft / 60),
        seconds: secondsLeft % 60,
        messageId,
        showPopup: true,
      }
      onTick(board)
    }
    updateBoard(totalSeconds)
    this.breakCountdown.start(totalSeconds, (secondsLeft) => {
      if (secondsLeft <= endSeconds) this.breakCountdown.stop()
      updateBoard(Math.max(secondsLeft, endSeconds))
    })
  }

  /** Counts down the signed-in player's seat reservation. Reservations of other players are ignored. */
  updateBuyInTimer(board: BoardModel, userId: NumberLike, seconds: number, onTick: TickHandler) {
    if (seconds < 0 || !isOwnUserId(userId)) return
    this.buyInCountdown.start(seconds, (secondsLeft) => {
      if (secondsLeft <= 0) this.buyInCountdown.stop()
      board.buyInInfo.timer = Math.max(secondsLeft, 0)
      onTick(board)
    })
  }

  /**
   * Starts the timeout for an urgent request and replaces the previous one. The caller must clear the returned timer
   * when the response arrives. Otherwise, `onSilence` is called.
   */
  startResponseTimeout(onSilence: () => void) {
    clearTimeout(this.responseTimer)
    return (this.responseTimer = setTimeout(onSilence, SILENCE_TIMEOUT_SECONDS * 1000))
  }

  /**
   * Runs the callback after a delay. Ignores further calls during the delay, because the pending callback shows their
   * changes, too.
   */
  scheduleMinorUpdate(onUpdate: () => void) {
    this.minorUpdateTimer ??= setTimeout(() => {
      this.minorUpdateTimer = undefined
      onUpdate()
    }, MINOR_UPDATE_DELAY_MS)
  }

  stopTimer = () => this.turnCountdown.stop()
  stopBreakTimer = () => this.breakCountdown.stop()
  stopBuyInTimer = () => this.buyInCountdown.stop()

  /** Stops all timers except the buy-in countdown, which has its own `stopBuyInTimer`. */
  dispose = () => {
    this.stopBreakTimer()
    this.stopHandTimers()
  }

  /**
   * Stops the timers of the current hand. The break countdown keeps running, because a break may start while the
   * winners are still shown.
   */
  stopHandTimers = () => {
    this.stopTimer()
    clearTimeout(this.responseTimer)
    clearTimeout(this.minorUpdateTimer)
    this.minorUpdateTimer = undefined
  }
}
