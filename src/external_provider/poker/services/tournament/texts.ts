import { shortenText } from '#shared/text'

const formatCount = (count: number, unit: string) => (count > 0 ? `${count} ${unit}${count > 1 ? 's' : ''}` : '')

/** Formats a number of minutes: 135 becomes "2 Hours 15 Minutes". Omits parts that are 0. */
export const toHoursAndMinutes = (minutes: number) =>
  [formatCount(Math.floor(minutes / 60), 'Hour'), formatCount(minutes % 60, 'Minute')].filter(Boolean).join(' ')

/** Shortens a winner's name to fit into the list of prizes. */
export const wrapData = (name: string) => shortenText(name, 15, 9)

/** Shortens a text of more than `limit` characters to `limit - 1` characters and "...". */
export const truncate = (text: string, limit: number) => shortenText(text, limit, limit - 1)
