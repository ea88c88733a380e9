import { clientError, ErrorCodeDetails } from '#config/texts/errorTables'
import { ownValue } from '#shared/own'
import { text } from '#shared/text'

/** A code of the operator's platform in words, ours or those that came with it; a message in its place comes back unchanged. */
export const errorTextHandling = (code?: string | number, message?: unknown) =>
  String(ownValue(ErrorCodeDetails.errors, code) || text(message).trim() || code || ErrorCodeDetails.errors[404])

/** A code of the client's own checks in words. */
export const clientErrorTextHandling = (code: string | number) => String(ownValue(clientError.errors, code) || code)
