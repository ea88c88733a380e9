import { isDesktopLayer } from '#shared/settings'
import { shortenText, padTwoDigits } from '#shared/text'

/** Formats texts for lobby rows, seats and info popups. */

const TABLE_NAME_LENGTH = 16
const PLAYER_NAME_LENGTH = 12

/**
 * Shortens table names over 16 characters. On desktop, up to 35 characters are kept, and dots are added even if nothing
 * was cut off.
 */
export const validateTableName = (name: string) =>
  shortenText(name, TABLE_NAME_LENGTH, isDesktopLayer() ? 35 : TABLE_NAME_LENGTH)

/** Shortens player names over 12 characters. */
export const validatePlayerName = (name: string) => shortenText(name, PLAYER_NAME_LENGTH)

/** Masks the name of an opponent for display: "Bertram" becomes "B*****m". Don't compare masked names. */
export function maskOpponentPlayerName<Name extends string | null | undefined>(name: Name): Name | string {
  if (!name) return name
  const letters = Array.from<string>(name)
  if (letters.length <= 2) return letters.length === 1 ? '*' : `${letters[0]}*`
  return `${letters[0]}${'*'.repeat(letters.length - 2)}${letters.at(-1)}`
}

/** Formats a time as "09:07 PM", in the device's time zone. */
export const formatClockTime = (date: Date) =>
  `${padTwoDigits(date.getHours() % 12 || 12)}:${padTwoDigits(date.getMinutes())} ${date.getHours() < 12 ? 'AM' : 'PM'}`

/** Formats a time as "01 Mar, 09:07 PM", with day and month in the device's language. */
export function showRegistrationStartTime(time: number | string | Date) {
  const date = new Date(time)
  const day = date.toLocaleDateString(undefined, { day: '2-digit' })
  const month = date.toLocaleDateString(undefined, { month: 'short' }).slice(0, 3)
  return `${day} ${month}, ${formatClockTime(date)}`
}
