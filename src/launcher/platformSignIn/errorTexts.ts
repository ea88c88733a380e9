import { clientError, ErrorCodeDetails } from '#config/texts/errorTables'
import { getOwnValue } from '#shared/getOwnValue'
import { toText } from '#shared/text'

/**
 * Returns the app's text for a platform code, or the server's message if there is none. If `code` is a message itself,
 * returns it unchanged.
 */
export const errorTextHandling = (code?: string | number, message?: unknown) =>
  String(getOwnValue(ErrorCodeDetails.errors, code) || toText(message).trim() || code || ErrorCodeDetails.errors[404])

/** Returns the text for an error that the client has detected itself. */
export const clientErrorTextHandling = (code: string | number) => String(getOwnValue(clientError.errors, code) || code)
