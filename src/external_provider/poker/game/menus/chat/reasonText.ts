import { StaticKey } from '#poker/core/StaticKey'

export const LONGEST_REASON = 100

/** Printable ASCII without slashes and backquote, and any white space. */
const FORBIDDEN = /[^\x20-\x7e\s]|[\\/`]/gu

/** Why a text cannot be taken; nothing when it can. */
export function refusalOf(text: string): string | undefined {
  const { max_char, error_txt } = StaticKey.LOCALE_DATA.input_field.error_msg
  const allowed = text.replace(FORBIDDEN, '')
  if (allowed.length >= LONGEST_REASON) return `${max_char} ${LONGEST_REASON}.`
  return allowed === text ? undefined : error_txt
}
