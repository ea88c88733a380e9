import { StaticKey } from '#poker/core/StaticKey'

export const MAX_REASON_LENGTH = 100

/**
 * Matches characters that aren't allowed: everything except white space and printable ASCII, plus slashes, backslashes
 * and backticks.
 */
const FORBIDDEN_CHARACTERS = /[^\x20-\x7e\s]|[\\/`]/gu

/** Returns the error message for the reason of a warning, or `undefined` if the reason is valid. */
export function validateWarningReason(text: string): string | undefined {
  const { max_char, error_txt } = StaticKey.LOCALE_DATA.input_field.error_msg
  const allowed = text.replace(FORBIDDEN_CHARACTERS, '')
  if (allowed.length >= MAX_REASON_LENGTH) return `${max_char} ${MAX_REASON_LENGTH}.`
  return allowed === text ? undefined : error_txt
}
