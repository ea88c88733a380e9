import { SERVERERRORCODES } from '#config/texts/SERVERERRORCODES'
import { getOwnValue } from '#shared/getOwnValue'

type Refusal = { errorCode?: unknown; firstCode?: unknown; message?: unknown; error?: Refusal | null }

const UNKNOWN_ERROR = SERVERERRORCODES[124] ?? ''

/** Returns the text for a code, which may be sent as 132, "132" or " 132". */
const getErrorText = (code: unknown) => {
  const parsedCode = typeof code === 'string' && code.trim() !== '' ? Number(code) : NaN
  return getOwnValue(SERVERERRORCODES, Number.isNaN(parsedCode) ? code : parsedCode)
}

/**
 * Returns the message for a refused request. `reply` is the body of the response, or the error itself. Uses the first
 * error code that is present, even if it is 0. Returns a blank message unchanged.
 */
export function getServerErrorMessage(reply?: unknown): string {
  const refusal = (typeof reply === 'object' && reply ? reply : {}) as Refusal
  const { errorCode, firstCode, error } = refusal
  const text = getErrorText(errorCode ?? firstCode ?? error?.errorCode)
  return String(text || (getOwnValue(refusal, 'message') ?? getOwnValue(error, 'message') ?? UNKNOWN_ERROR))
}

/** Like `getServerErrorMessage`, but never returns a blank message. Used on the sign-in pages. */
export const getRefusalMessage = (reply?: unknown) => getServerErrorMessage(reply).trim() || UNKNOWN_ERROR
