import type { SeatCountdown } from '#poker/services/table/TableEvents'

/** Returns whether a turn or the time bank after it has just started. */
export const hasJustStarted = ({ totalTime, timeCounter }: SeatCountdown) => totalTime > 0 && timeCounter === totalTime

/** Returns whether the countdown is in its last quarter, when a sound warns the player every second. */
export const isRunningOut = ({ totalTime, timeCounter }: SeatCountdown) =>
  timeCounter > 0 && timeCounter <= Math.round(totalTime / 4)
