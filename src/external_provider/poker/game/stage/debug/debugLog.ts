import { twoDigits } from '#shared/text'

type DebugLog = { entries: string[]; payload: string }

export const emptyLog: DebugLog = { entries: [], payload: '' }

const INDIA = 5.5 * 3600_000

/** "25-12-2026 06:13:17", on the clock of the developers. */
function timeText(now: number) {
  const [year, month, day, hours, minutes, seconds] = new Date(now + INDIA).toISOString().split(/[-T:.]/)
  return `${day}-${month}-${year} ${twoDigits(Number(hours) % 12 || 12)}:${minutes}:${seconds}`
}

/** The same event again only moves the time of its entry. */
export function logged(log: DebugLog, payload: unknown, label: string, now = Date.now()): DebugLog {
  const text = JSON.stringify(payload)
  const line = `${label}       ${timeText(now)}`
  const isSame = log.entries.length > 0 && text === log.payload
  const entries = isSame ? [...log.entries.slice(0, -1), `\n${line}`] : [...log.entries, `\n ----- \n    ${line}`]
  return { entries, payload: text }
}
