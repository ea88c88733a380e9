import { twoDigits } from '#shared/text'

// No page of this build calls these. The pages that open inside the launcher may.

const units = [
  [10_000_000, 'C'],
  [100_000, 'L'],
  [1000, 'K'],
] as const

/** Amounts in thousands, lakhs and crores: 123456789 reads "12.35C". Below 1000 the number stays. */
export function formatKLCValue(value: number | string) {
  const amount = Number.parseFloat(String(value))
  const [size, letter] = units.find(([least]) => amount >= least) ?? [1, '']
  return letter ? `${Number((amount / size).toFixed(2))}${letter}` : String(amount)
}

/** Two amounts, such as "500/1500"; a small one keeps its text. */
export function formatKLCValueWithSlash(pair: string) {
  const [first, second] = String(pair).split('/')
  if (first === undefined || second === undefined) return ''
  const short = (part: string) => (Number.parseFloat(part) >= 1000 ? formatKLCValue(part) : part)
  return `${short(first)}/${short(second)}`
}

const months = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec']

/** Seconds since 1970 as the player's own date and time: "14 Nov, 23, 10:13 PM". */
export function formatTimestamp(seconds: number) {
  const time = new Date(seconds * 1000)
  const hours = time.getHours()
  const date = `${twoDigits(time.getDate())} ${months[time.getMonth()]}, ${twoDigits(time.getFullYear() % 100)}`
  return `${date}, ${hours % 12 || 12}:${twoDigits(time.getMinutes())} ${hours < 12 ? 'AM' : 'PM'}`
}

/** Until when the rewards of a leaderboard are still to come. */
function rewardTime(rankType: unknown, end: Date) {
  if (rankType !== '4') return end.getTime() + 90 * 60_000
  return new Date(end).setHours(26, 0, 0) // two o'clock of the next day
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
  return Date.now() < rewardTime(details.rankType, end)
    ? 'This leaderboard has ended. \n Rewards will be distributed shortly'
    : 'Leaderboard closed — no players made it to the leaderboard'
}
