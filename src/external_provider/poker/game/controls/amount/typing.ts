/** An amount field while the player types: his first digit replaces the amount that he has only found there. */
export type Typing = {
  /** What it says, for him and for the caller. */
  text: string
  /** The found amount, as long as his own digits may stand behind it. */
  found: string
  /** What it has said last itself: on a phone the found amount stays in it for some keys more. */
  field: string
  /** Digits pressed since the last change. One that takes its own place changes nothing. */
  keys: string
}

export const foundIn = (text: string): Typing => ({ text, found: text, field: text, keys: '' })

export const press = (typing: Typing, key: string): Typing =>
  /^\d$/.test(key) ? { ...typing, keys: typing.keys + key } : typing

export function enter(before: Typing, field: string): Typing {
  if (field === before.text) return before
  const isBehind = field.length > before.field.length && field.startsWith(before.field)
  const behind = isBehind ? field.slice(before.found.length) : ''
  if (isNew(before, behind)) return { ...before, text: behind, field, keys: '' }
  // After a point alone it may still become one.
  return { text: field, found: /^[.,]+$/.test(behind) ? before.found : '', field, keys: '' }
}

/** Nothing can follow cents. A whole amount may grow by zeros and cents. */
function isNew({ found, field, keys }: Typing, behind: string) {
  if (found.includes('.')) return /\d/.test(behind)
  // "25" where "2" stands: either "5" behind it, or both digits in its place.
  const isSure = found.length > 1 || field !== found || keys === behind
  return isSure && /^[1-9]/.test(behind)
}
