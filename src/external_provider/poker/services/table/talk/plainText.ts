const LONGEST = 500

/** What other people write: plain text of a length that a phone can draw. */
export const plainText = (text: unknown) => (typeof text === 'string' ? text.slice(0, LONGEST) : '')
