import { shortened } from '#shared/text'

const LONGEST = 500

/** What other people write: plain text of a length that a phone can draw. */
export const plainText = (text: unknown) => (typeof text === 'string' ? shortened(text, LONGEST, LONGEST, '') : '')
