import type { Clock } from '#poker/services/table/TableEvents'

/** A turn, or the time bank behind it, has just begun. */
export const beginsNow = ({ totalTime, timeCounter }: Clock) => totalTime > 0 && timeCounter === totalTime

/** The last quarter, in which the own player is warned each second. */
export const isRunningOut = ({ totalTime, timeCounter }: Clock) =>
  timeCounter > 0 && timeCounter <= Math.round(totalTime / 4)
