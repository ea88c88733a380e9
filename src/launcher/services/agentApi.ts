import { files } from '#platform/files'
import { ask, RefusedError, UnreachedError } from '#shared/ask'
import { processValues } from '#shared/processValues'
import { isSet } from '#shared/text'
import { getClientBaseUrl } from '../core/clientBaseUrl'
import { ApiLogger } from './ApiLogger'
import { withTimeLimit } from '#shared/withTimeLimit'

export type AgentRequest = {
  /** The action's name, such as "loginAction". */
  url: string
  paramsData?: object
  /** Each one replaces the default header of its name. */
  header?: Record<string, string>
  /** Where the operator answers; the name follows it directly. */
  baseURL?: string
  /** Milliseconds; 0 waits for ever. */
  timeLimit?: number
}

/** What an agent server says in every reply. A refusal comes with a success status too. */
export type AgentReply<Data = Record<string, unknown>> = {
  success?: boolean
  errorCode?: number | string | null
  firstCode?: number | string | null
  message?: string
  data?: Data
}

export type HttpFailure = {
  message: string
  /** "ECONNABORTED" when its time has run out. */
  code?: string
  /** The server's own code, taken from the body of an error reply. */
  errorCode?: number
  /** The request has left the device. */
  request?: true
  /** The server has answered, with an error status. */
  response?: { status: number; data: unknown }
}

export type HttpResult<Body = AgentReply> =
  { success: Body; error: null } | { success: null; error: HttpFailure } | { success: null; error: null }

const HEADERS = { Accept: 'application/json, text/plain, */*', 'Content-Type': 'application/json' }

export const apiLogger = new ApiLogger((text) => files.append('output/api_log.txt', text))

/** The login's token goes only to the operator who gave it. */
function loginHeader(address: string): Record<string, string> {
  const token = processValues.loginData?.userData.authToken
  const home = getClientBaseUrl()
  return token && home && address.startsWith(home) ? { Authorization: `Bearer ${token}` } : {}
}

function serverCode(body: unknown) {
  if (typeof body !== 'object' || body === null) return undefined
  const { errorCode, firstCode } = body as AgentReply
  const code = Number(errorCode ?? firstCode ?? NaN)
  return Number.isNaN(code) ? undefined : code
}

/** What a caller may ask about a request that has failed. */
function failureOf(error: unknown): HttpFailure {
  const { message = String(error) } = error as Partial<Error>
  if (error instanceof RefusedError) {
    const { status, data } = error
    const code = status < 500 ? 'ERR_BAD_REQUEST' : 'ERR_BAD_RESPONSE'
    return { message, code, request: true, errorCode: serverCode(data), response: { status, data } }
  }
  if (message === 'timeout') return { message, code: 'ECONNABORTED', request: true }
  if (error instanceof UnreachedError) return { message, code: 'ERR_NETWORK', request: true }
  return { message }
}

/** Some servers say their success as 1. */
function replyIn(body: unknown) {
  const reply = (body || null) as AgentReply | null
  return reply?.success === undefined ? reply : { ...reply, success: isSet(reply.success) }
}

/** Posts to the operator's server. It never throws; an empty reply gives neither success nor error. */
export async function commonPostRequest<Data = Record<string, unknown>>({
  url,
  paramsData = {},
  header = {},
  baseURL,
  timeLimit = 30_000,
}: AgentRequest): Promise<HttpResult<AgentReply<Data>>> {
  // Without a base the name of the action would be taken for a host, and the password would go there.
  if (!baseURL) return { success: null, error: { message: 'No server address' } }
  const address = baseURL + url
  const headers = { ...loginHeader(address), ...header }
  const call = apiLogger.logRequest(address, paramsData, headers)
  try {
    const answer = ask(address, {
      method: 'POST',
      headers: { ...HEADERS, ...headers },
      body: JSON.stringify(paramsData),
    })
    const { data } = await (timeLimit ? withTimeLimit(answer, timeLimit) : answer)
    call.logResponse(data)
    return { success: replyIn(data), error: null } as HttpResult<AgentReply<Data>>
  } catch (error) {
    const failure = failureOf(error)
    call.logError(failure)
    return { success: null, error: failure }
  }
}

/** Fetches one of the operator's configuration files past every cache. Throws when it cannot be had. */
export const getWithUrl = (url: string) =>
  ask(url, {
    headers: { 'Cache-Control': 'no-cache, no-store, must-revalidate', Pragma: 'no-cache', Expires: '0' },
  })
