import { log, redact } from '#shared/log'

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

const MOST_RECORDS = 100
const RULE = '='.repeat(40)
const json = (value: unknown) => JSON.stringify(value, null, 2)
const now = () => new Date().toISOString()

/** Tells of every request in memory, in a file and on the console; none of the three ever sees a password or token. */
export class ApiLogger {
  private logs: ApiLogRecord[] = []
  constructor(private append: (text: string) => void) {}

  getAllLogs = () => this.logs

  /** Gives what reports the answer to this request. */
  logRequest(url: string, params: unknown, headers: unknown) {
    const start = Date.now()
    const record: ApiLogRecord = {
      id: `${start}-${Math.random().toString(36).slice(2, 7).padEnd(5, '0')}`,
      timestamp: now(),
      url: String(redact(url)),
      request: { params: redact(params), headers: redact(headers) },
      status: 'pending',
    }
    this.logs = [...this.logs.slice(1 - MOST_RECORDS), record]
    const { id, timestamp, request } = record
    this.write(
      '',
      RULE,
      `[REQUEST] ${timestamp}`,
      `ID      : ${id}`,
      `URL     : ${record.url}`,
      `PARAMS  : ${json(request.params)}`,
      `HEADERS : ${json(request.headers)}`,
    )
    log('API REQUEST', `[${timestamp}] ${record.url}`)

    const finish = (status: 'success' | 'error', outcome: unknown) => {
      const durationMs = Date.now() - start
      const shown = redact(outcome)
      const isError = status === 'error'
      Object.assign(record, { status, durationMs, [isError ? 'error' : 'response']: shown })
      this.write(
        `[${isError ? 'ERROR' : 'RESPONSE'}] ${now()}`,
        `ID       : ${id}`,
        `DURATION : ${durationMs}ms`,
        `${isError ? 'ERROR   ' : 'DATA    '} : ${json(shown)}`,
        RULE,
      )
      return `[${now()}] (${durationMs}ms)`
    }
    return {
      logResponse: (body: unknown) => log('API RESPONSE', finish('success', body)),
      logError: (error: { message: string }) => log('API ERROR', finish('error', error), error.message),
    }
  }

  private write = (...lines: string[]) => this.append(`${lines.join('\n')}\n`)
}
