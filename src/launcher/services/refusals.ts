import { serverProblems } from '#config/texts/serverProblems'
import { type AgentResponse, getServerErrorCode, type HttpError, type HttpResult } from './agentApi'

// What the server's error codes mean for the app. The texts for the codes are in `SERVERERRORCODES.ts`, or in
// `platformCodes.ts` for the five-digit codes of the operator's own platform. After the codes in `serverProblems.ts`, the
// same request may succeed later.
export const BLOCKED_CODE = 105
const EXPIRED_CODES = [132, 160]
/** Codes after which the login is no longer valid, for example because the account was deactivated. */
const LOGIN_REFUSED_CODES = [...EXPIRED_CODES, BLOCKED_CODE, 116, 123, 130, 134]

/**
 * Returns whether an error code is enough to show that the server has refused a request. Three-digit codes from 200
 * aren't, because they may only repeat the HTTP status.
 */
const isRefusalCode = (code: number) => ((code > 100 && code < 200) || code > 10_000) && !(code in serverProblems)

/** Statuses for a missing page, a timeout and too many requests. The same request may succeed a moment later. */
const TEMPORARY_STATUSES = [404, 408, 429]
const LOGIN_REFUSED_STATUSES = [401, 403]

type Result = HttpResult<AgentResponse<unknown>>
const getErrorCode = ({ success, error }: Result) => (success ? getServerErrorCode(success) : error.errorCode) ?? 0

/**
 * Returns whether the operator's server has refused a request. After any other failure, the server may have carried out
 * the request.
 */
export function isRefused(result: Result) {
  // Some servers send the code with any status, or without `success`.
  if (isRefusalCode(getErrorCode(result))) return true
  const { success, error } = result
  if (success) return success.success === false
  const { status = 0, data } = error.response ?? {}
  // The operator's server sends JSON, or nothing with some error statuses. Any other text comes from a proxy.
  const isFromServer = typeof data === 'object' || data === ''
  return isFromServer && status >= 400 && status < 500 && !TEMPORARY_STATUSES.includes(status)
}

/** Returns whether the server reports an expired session. `postSessionRequest` already tells the player about that. */
export const isSessionExpired = (error: HttpError | null) => EXPIRED_CODES.includes(error?.errorCode ?? 0)

/** Returns whether the server has refused the login itself, and not only the request. */
export const isLoginRefused = (error: HttpError) =>
  LOGIN_REFUSED_CODES.includes(error.errorCode ?? 0) ||
  (isRefused({ success: null, error }) && LOGIN_REFUSED_STATUSES.includes(error.response?.status ?? 0))

/** Returns the message if the server reports maintenance or a technical error, and undefined otherwise. */
export const getServerProblem = (result: Result) => serverProblems[getErrorCode(result)]

/** Returns whether a failed request may succeed later. The login may then still be valid. */
export const canRetry = (result: Result) =>
  !isRefused(result) || (!!getServerProblem(result) && !(result.error && isLoginRefused(result.error)))
