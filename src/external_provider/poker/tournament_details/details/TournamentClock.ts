import { parseLocalTime } from '#poker/services/tournament/times'
import { padTwoDigits } from '#shared/text'
import { ViewState } from '#shared/ViewState'

const SECOND = 1000
const MINUTE = 60 * SECOND
const HOUR = 60 * MINUTE
const DAY = 24 * HOUR

export type ClockText = { days: string; hours: string; minutes: string }
const UNKNOWN: ClockText = { days: '- -', hours: '- -', minutes: '- -' }

/**
 * Counts down to a future time, or up from a past time. Reads the system clock at every tick, so that the display is
 * correct after the phone was asleep.
 */
export class TournamentClock {
  /** Undefined until the first tick. */
  readonly view = new ViewState<ClockText | undefined>(undefined)
  private referenceTime = NaN
  private isCountingUp = false
  private tick?: ReturnType<typeof setInterval>

  /** `start` can be called again while the clock runs, without delaying the next tick. */
  start = (startTime: string | null | undefined) => {
    this.referenceTime = parseLocalTime(startTime)
    this.isCountingUp = this.referenceTime < Date.now()
    this.tick ??= setInterval(this.updateView, SECOND)
  }

  stop = () => {
    clearInterval(this.tick)
    this.tick = undefined
  }

  private updateView = () => {
    const timeDifference = this.isCountingUp ? Date.now() - this.referenceTime : this.referenceTime - Date.now()
    if (timeDifference <= 0 || Number.isNaN(timeDifference)) this.stop()
    this.updateText(Number.isNaN(timeDifference) ? UNKNOWN : toClockText(Math.max(timeDifference, 0)))
  }

  /** Updates the view only if the text changes, which is once a minute. */
  private updateText(newText: ClockText) {
    const { current } = this.view
    const isSame =
      current?.days === newText.days && current.hours === newText.hours && current.minutes === newText.minutes
    if (!isSame) this.view.show(newText)
  }
}

const toClockText = (timeDifference: number): ClockText => ({
  days: padTwoDigits(Math.floor(timeDifference / DAY)),
  hours: padTwoDigits(Math.floor((timeDifference % DAY) / HOUR)),
  minutes: padTwoDigits(Math.floor((timeDifference % HOUR) / MINUTE)),
})
