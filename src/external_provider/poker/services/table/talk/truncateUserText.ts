import { shortenText } from '#shared/text'

const MAX_TEXT_LENGTH = 500

/** Truncates a text written by a player to a length that a phone can render. */
export const truncateUserText = (text: unknown) =>
  typeof text === 'string' ? shortenText(text, MAX_TEXT_LENGTH, MAX_TEXT_LENGTH, '') : ''
