import { shortened } from '#shared/text'

const counted = (count: number, unit: string) => (count > 0 ? `${count} ${unit}${count > 1 ? 's' : ''}` : '')

/** 135 becomes "2 Hours 15 Minutes"; parts of nothing are left out. */
export const toHoursAndMinutes = (minutes: number) =>
  [counted(Math.floor(minutes / 60), 'Hour'), counted(minutes % 60, 'Minute')].filter(Boolean).join(' ')

/** A winner's name as it fits into the list of prizes. */
export const wrapData = (name: string) => shortened(name, 15, 9)

/** A name cut to `limit` letters in all but the dots. */
export const truncate = (text: string, limit: number) => shortened(text, limit, limit - 1)
