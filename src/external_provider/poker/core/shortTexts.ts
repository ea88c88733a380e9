import { isDesktopLayer } from '#shared/settings'
import { shortened, twoDigits } from '#shared/text'

/** Short texts of lobby rows, seats and info popups */

const TABLE_NAME_LENGTH = 16
const PLAYER_NAME_LENGTH = 12

/** A wide window keeps more of the name and shows the dots all the same. */
export const validateTableName = (name: string) =>
  shortened(name, TABLE_NAME_LENGTH, isDesktopLayer() ? 35 : TABLE_NAME_LENGTH)

export const validatePlayerName = (name: string) => shortened(name, PLAYER_NAME_LENGTH)

/** "Bertram" becomes "B*****m": an opponent's name as the views show it, never as it is compared. */
export function maskOpponentPlayerName<Name extends string | null | undefined>(name: Name): Name | string {
  if (!name) return name
  const letters = Array.from<string>(name)
  if (letters.length <= 2) return letters.length === 1 ? '*' : `${letters[0]}*`
  return `${letters[0]}${'*'.repeat(letters.length - 2)}${letters.at(-1)}`
}

/** "09:07 PM", in the device's time zone. */
export const clockText = (date: Date) =>
  `${twoDigits(date.getHours() % 12 || 12)}:${twoDigits(date.getMinutes())} ${date.getHours() < 12 ? 'AM' : 'PM'}`

/** "01 Mar, 09:07 PM", day and month as the device's language writes them. */
export function showRegistrationStartTime(time: number | string | Date) {
  const date = new Date(time)
  const day = date.toLocaleDateString(undefined, { day: '2-digit' })
  const month = date.toLocaleDateString(undefined, { month: 'short' }).slice(0, 3)
  return `${day} ${month}, ${clockText(date)}`
}

const TOURNAMENT_ICONS = new Map<number, string>([
  [1, 'tourney_icon_gtd'],
  [2, 'tourney_icon_free'],
  [3, 'tourney_icon_timer'],
  [4, 'tourney_icon_cash'],
  [5, 'tourney_icon_satelite'],
  [6, 'tourney_icon_sng'],
  [7, 'tourney_icon_ticket'],
  [8, 'tourney_icon_flight'],
  [13, 'tourney_icon_headsup'],
])

/** Which picture of the lobby list stands for a kind of tournament. */
export const icon_list = (tournamentType: number) => TOURNAMENT_ICONS.get(tournamentType) ?? 'tourney_icon_cash'
