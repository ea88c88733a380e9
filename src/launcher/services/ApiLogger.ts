/*
 * Records API requests in three places: a list in memory, a text file written through the callback
 * given to the constructor, and the console. `logRequest` adds a pending record and returns two
 * functions; the caller calls one of them when the request ends, which completes that same record
 * and writes a second block to the file.
 */
import { log, logWarning, redact } from '#shared/log'

export type ApiLogRecord = {
  id: string
  timestamp: string
  url: string
  request: { params: unknown; headers: unknown }
  status: 'pending' | 'success' | 'error'
  response?: unknown
  error?: unknown
  durationMs?: number
}

const MAX_RECORDS = 100
const SEPARATOR = '='.repeat(40)
const formatJson = (value: unknown) => JSON.stringify(value, null, 2)
const getTimestamp = () => new Date().toISOString()

/** Logs requests in memory, to a file and to the console, without passwords and tokens. */
export class ApiLogger {
  private logs: ApiLogRecord[] = []
  constructor(private appendToFile: (text: string) => void) {}

  getAllLogs = () => this.logs

  /** Logs a request; returns the functions that log its response or error. */
  logRequest(url: string, params: unknown, headers: unknown) {
    const start = Date.now()
    // The random suffix separates requests that start in the same millisecond. It is padded
    // because the fraction can be short: 0.5 is "0.i" in base 36, which gives "i0000".
    const record: ApiLogRecord = {
      id: `${start}-${Math.random().toString(36).slice(2, 7).padEnd(5, '0')}`,
      timestamp: getTimestamp(),
      url: String(redact(url)),
      request: { params: redact(params), headers: redact(headers) },
      status: 'pending',
    }
    // Keeps the last 99 records and adds the new one, so the list never exceeds 100. The array is
    // replaced, so a list fetched earlier gets no new entries.
    this.logs = [...this.logs.slice(1 - MAX_RECORDS), record]
    const { id, timestamp, request } = record
    this.writeToFile(
      '',
      SEPARATOR,
      `[REQUEST] ${timestamp}`,
      `ID      : ${id}`,
      `URL     : ${record.url}`,
      `PARAMS  : ${formatJson(request.params)}`,
      `HEADERS : ${formatJson(request.headers)}`,
    )
    log('API REQUEST', `[${timestamp}] ${record.url}`)

    const logOutcome = (status: 'success' | 'error', outcome: unknown) => {
      const durationMs = Date.now() - start
      const redactedOutcome = redact(outcome)
      const isError = status === 'error'
      // Changes the record in place, so lists fetched earlier show the outcome too.
      Object.assign(record, { status, durationMs, [isError ? 'error' : 'response']: redactedOutcome })
      // Blocks of parallel requests can interleave in the file, so the ID is repeated to match an
      // outcome to its request.
      this.writeToFile(
        `[${isError ? 'ERROR' : 'RESPONSE'}] ${getTimestamp()}`,
        `ID       : ${id}`,
        `DURATION : ${durationMs}ms`,
        `${isError ? 'ERROR   ' : 'DATA    '} : ${formatJson(redactedOutcome)}`,
        SEPARATOR,
      )
      return `[${getTimestamp()}] (${durationMs}ms)`
    }
    return {
      logResponse: (body: unknown) => log('API RESPONSE', logOutcome('success', body)),
      logError: (error: { message: string }) => logWarning('API ERROR', logOutcome('error', error), error.message),
    }
  }

  private writeToFile = (...lines: string[]) => this.appendToFile(`${lines.join('\n')}\n`)
}
