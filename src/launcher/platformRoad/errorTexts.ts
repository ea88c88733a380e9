import { clientError, ErrorCodeDetails } from '#config/texts/errorTables'
import { ownValue } from '#shared/own'

/** A code of the operator's platform in words; a message in its place comes back unchanged. */
export const errorTextHandling = (code?: string | number) =>
  String(ownValue(ErrorCodeDetails.errors, code) || code || ErrorCodeDetails.errors[404])

/** A code of the client's own checks in words. */
export const clientErrorTextHandling = (code: string | number) => String(ownValue(clientError.errors, code) || code)
