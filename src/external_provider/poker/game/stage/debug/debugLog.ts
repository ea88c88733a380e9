import { padTwoDigits } from '#shared/text'

type DebugLog = { entries: string[]; payload: string }

export const emptyLog: DebugLog = { entries: [], payload: '' }

const INDIA_OFFSET_MS = 5.5 * 3600_000

/** Formats a time as "25-12-2026 06:13:17", in the developers' time zone and 12-hour format. */
function formatTime(timestamp: number) {
  const [year, month, day, hours, minutes, seconds] = new Date(timestamp + INDIA_OFFSET_MS)
    .toISOString()
    .split(/[-T:.]/)
  return `${day}-${month}-${year} ${padTwoDigits(Number(hours) % 12 || 12)}:${minutes}:${seconds}`
}

/** Adds an event to the log. If the payload is the same as before, only the last entry is updated. */
export function addToLog(log: DebugLog, payload: unknown, label: string, now = Date.now()): DebugLog {
  const text = JSON.stringify(payload)
  const line = `${label}       ${formatTime(now)}`
  const isSame = log.entries.length > 0 && text === log.payload
  const entries = isSame ? [...log.entries.slice(0, -1), `\n${line}`] : [...log.entries, `\n ----- \n    ${line}`]
  return { entries, payload: text }
}
