import { readTime } from '#poker/services/tournament/times'
import { twoDigits } from '#shared/text'
import { ViewState } from '#shared/ViewState'

const SECOND = 1000
const MINUTE = 60 * SECOND
const HOUR = 60 * MINUTE
const DAY = 24 * HOUR

export type Count = { days: string; hours: string; minutes: string }
const UNKNOWN: Count = { days: '- -', hours: '- -', minutes: '- -' }

/** Counts down to a time ahead, or up from one that has passed. It reads the clock, so a phone that slept is right. */
export class TournamentClock {
  /** Nothing until the first tick. */
  readonly view = new ViewState<Count | undefined>(undefined)
  private reference = NaN
  private isUp = false
  private tick?: ReturnType<typeof setInterval>

  /** Also while it runs: the running seconds go on. */
  start = (startTime: string | null | undefined) => {
    this.reference = readTime(startTime)
    this.isUp = this.reference < Date.now()
    this.tick ??= setInterval(this.show, SECOND)
  }

  stop = () => {
    clearInterval(this.tick)
    this.tick = undefined
  }

  private show = () => {
    const away = this.isUp ? Date.now() - this.reference : this.reference - Date.now()
    if (away <= 0 || Number.isNaN(away)) this.stop()
    this.display(Number.isNaN(away) ? UNKNOWN : countOf(Math.max(away, 0)))
  }

  /** The minutes stand for sixty ticks; the view rests as long. */
  private display(next: Count) {
    const shown = this.view.current
    const isSame = shown?.days === next.days && shown.hours === next.hours && shown.minutes === next.minutes
    if (!isSame) this.view.show(next)
  }
}

const countOf = (away: number): Count => ({
  days: twoDigits(Math.floor(away / DAY)),
  hours: twoDigits(Math.floor((away % DAY) / HOUR)),
  minutes: twoDigits(Math.floor((away % HOUR) / MINUTE)),
})
