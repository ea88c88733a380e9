import { padTwoDigits } from '#shared/text'

// Unused in this build; meant for pages that open inside the launcher.

const amountUnits = [
  [10_000_000, 'C'],
  [100_000, 'L'],
  [1000, 'K'],
] as const

/** Abbreviates an amount to thousands, lakhs or crores: 123456789 becomes "12.35C". Amounts below 1000 don't change. */
export function formatKLCValue(value: number | string) {
  const amount = Number.parseFloat(String(value))
  const [unit, suffix] = amountUnits.find(([minimum]) => amount >= minimum) ?? [1, '']
  return suffix ? `${Number((amount / unit).toFixed(2))}${suffix}` : String(amount)
}

/** Abbreviates both amounts of a pair: "500/1500" becomes "500/1.5K". */
export function formatKLCValueWithSlash(pair: string) {
  const [first, second] = String(pair).split('/')
  if (first === undefined || second === undefined) return ''
  const abbreviate = (part: string) => (Number.parseFloat(part) >= 1000 ? formatKLCValue(part) : part)
  return `${abbreviate(first)}/${abbreviate(second)}`
}

const months = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec']

/** Formats a Unix time in seconds as local date and time: "14 Nov, 23, 10:13 PM". */
export function formatTimestamp(seconds: number) {
  const time = new Date(seconds * 1000)
  const hours = time.getHours()
  const date = `${padTwoDigits(time.getDate())} ${months[time.getMonth()]}, ${padTwoDigits(time.getFullYear() % 100)}`
  return `${date}, ${hours % 12 || 12}:${padTwoDigits(time.getMinutes())} ${hours < 12 ? 'AM' : 'PM'}`
}

/** Returns when the rewards of a leaderboard will have been distributed, as a Unix time in ms. */
function getRewardsTime(rankType: unknown, end: Date) {
  if (rankType !== '4') return end.getTime() + 90 * 60_000
  return new Date(end).setHours(26, 0, 0) // 2 am on the next day
}

export function getLeaderboardMessage(
  { name }: { name: string },
  details: { rankType: unknown; toDateTime: number | string },
) {
  if (name === 'Upcoming') {
    return 'Leaderboard rankings will begin after the start time. \n Stay tuned and play to secure your spot once it begins!'
  }
  if (name === 'Ongoing') return 'Leaderboard live — climb your way to the top!'
  const end = new Date(Number(details.toDateTime) * 1000)
  return Date.now() < getRewardsTime(details.rankType, end)
    ? 'This leaderboard has ended. \n Rewards will be distributed shortly'
    : 'Leaderboard closed — no players made it to the leaderboard'
}
