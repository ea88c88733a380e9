import { SERVERERRORCODES } from '#config/texts/SERVERERRORCODES'
import { ownValue } from '#shared/own'

type Refusal = { errorCode?: unknown; firstCode?: unknown; message?: unknown; error?: Refusal | null }

const UNNAMED = SERVERERRORCODES[124] ?? ''

/** A code may come as 132, "132" or " 132". */
const rowOf = (code: unknown) => {
  const read = typeof code === 'string' && code.trim() !== '' ? Number(code) : NaN
  return ownValue(SERVERERRORCODES, Number.isNaN(read) ? code : read)
}

/**
 * What the player reads of a refused request, from the reply's body or from the failure itself. A code that is present
 * ends the search, 0 too; a message that is there but blank comes back as it is.
 */
export function getServerErrorMessage(reply?: unknown): string {
  const refusal = (typeof reply === 'object' && reply ? reply : {}) as Refusal
  const { errorCode, firstCode, error } = refusal
  const text = rowOf(errorCode ?? firstCode ?? error?.errorCode)
  return String(text || (ownValue(refusal, 'message') ?? ownValue(error, 'message') ?? UNNAMED))
}

/** The same for the sign-in pages, where a refusal must never look like nothing. */
export const refusalText = (reply?: unknown) => getServerErrorMessage(reply).trim() || UNNAMED
