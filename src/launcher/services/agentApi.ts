import { files } from '#platform/files'
import { fetchJson, HttpStatusError, NetworkError } from '#shared/fetchJson'
import { processValues } from '#shared/processValues'
import { parseFlag } from '#shared/text'
import { getClientBaseUrl } from '../core/clientBaseUrl'
import { ApiLogger } from './ApiLogger'
import { withTimeout } from '#shared/withTimeout'

export type AgentRequest = {
  /** Name of the action, such as "loginAction". */
  url: string
  paramsData?: object
  /** Overrides default headers of the same name. */
  header?: Record<string, string>
  /** URL of the operator's server; the name of the action is appended. */
  baseURL?: string
  /** Timeout in ms. 0 means no timeout. */
  timeoutMs?: number
}

/**
 * Body of a response to the launcher's requests. Check `success`, because a refused request can also have a successful
 * HTTP status.
 */
export type AgentResponse<Data = Record<string, unknown>> = {
  success?: boolean
  errorCode?: number | string | null
  firstCode?: number | string | null
  message?: string
  data?: Data
}

export type HttpError = {
  message: string
  /** "ECONNABORTED" means a timeout. */
  code?: string
  /** The server's own error code, from the body of the response. */
  errorCode?: number
  /** True if the app has tried to send the request. */
  request?: true
  /** The response, if there was one. It may come from a proxy. */
  response?: { status: number; data: unknown }
}

export type HttpResult<Body = AgentResponse> = { success: Body; error: null } | { success: null; error: HttpError }

/** Every response of the operator's server has at least one of these fields. */
const RESPONSE_FIELDS: (keyof AgentResponse)[] = ['success', 'errorCode', 'firstCode', 'data']

/**
 * Returns whether a body comes from the operator's server. A proxy, a hotel's network or the owner of an expired domain
 * may respond in its place, usually with a web page or nothing.
 */
const isServerResponse = (body: unknown): body is AgentResponse =>
  typeof body === 'object' && body !== null && RESPONSE_FIELDS.some((field) => field in body)

const DEFAULT_HEADERS = { Accept: 'application/json, text/plain, */*', 'Content-Type': 'application/json' }

export const apiLogger = new ApiLogger((text) => files.append('output/api_log.txt', text))

/**
 * Returns the header with the login token. Only the operator's server may receive the token, so other URLs get no
 * header.
 */
function createLoginHeader(requestUrl: string): Record<string, string> {
  const token = processValues.loginData?.userData.authToken
  const clientBaseUrl = getClientBaseUrl()
  return token && clientBaseUrl && requestUrl.startsWith(clientBaseUrl) ? { Authorization: `Bearer ${token}` } : {}
}

export function getServerErrorCode(body: unknown) {
  if (typeof body !== 'object' || body === null) return undefined
  const { errorCode, firstCode } = body as AgentResponse
  const code = Number(errorCode ?? firstCode ?? NaN)
  return Number.isNaN(code) ? undefined : code
}

function toHttpError(error: unknown): HttpError {
  const { message = String(error) } = error as Partial<Error>
  if (error instanceof HttpStatusError) {
    const { status, data } = error
    const code = status >= 400 && status < 500 ? 'ERR_BAD_REQUEST' : 'ERR_BAD_RESPONSE'
    return { message, code, request: true, errorCode: getServerErrorCode(data), response: { status, data } }
  }
  if (message === 'timeout') return { message, code: 'ECONNABORTED', request: true }
  if (error instanceof NetworkError) return { message, code: 'ERR_NETWORK', request: true }
  return { message }
}

/** Converts `success` to a boolean, because some servers send 1. */
const normalizeResponse = ({ success, ...body }: AgentResponse) =>
  (success ?? null) === null ? body : { ...body, success: parseFlag(success) }

/** Sends a POST request to the operator's server. Never throws. A reply from a proxy counts as an error. */
export async function commonPostRequest<Data = Record<string, unknown>>({
  url,
  paramsData = {},
  header = {},
  baseURL,
  timeoutMs = 30_000,
}: AgentRequest): Promise<HttpResult<AgentResponse<Data>>> {
  // Without a base URL, a browser would send the request, including the password, to the server that hosts the page.
  if (!baseURL) return { success: null, error: { message: "We couldn't reach the server. Please try again later." } }
  const requestUrl = baseURL + url
  const headers = { ...createLoginHeader(requestUrl), ...header }
  const requestLog = apiLogger.logRequest(requestUrl, paramsData, headers)
  try {
    const response = fetchJson(requestUrl, {
      method: 'POST',
      headers: { ...DEFAULT_HEADERS, ...headers },
      body: JSON.stringify(paramsData),
    })
    const { status, data } = await (timeoutMs ? withTimeout(response, timeoutMs) : response)
    if (!isServerResponse(data)) throw new HttpStatusError(status, data)
    requestLog.logResponse(data)
    return { success: normalizeResponse(data), error: null } as HttpResult<AgentResponse<Data>>
  } catch (error) {
    const failure = toHttpError(error)
    requestLog.logError(failure)
    return { success: null, error: failure }
  }
}
