/** An amount field while the player types: his first digit replaces the amount that he has only found there. */
export type Typing = {
  /** What it says, for him and for the caller. */
  text: string
  /** The found amount, as long as his own digits may stand behind it. */
  found: string
  /** What it has said last itself: on a phone the found amount stays in it for some keys more. */
  field: string
}

export const foundIn = (text: string): Typing => ({ text, found: text, field: text })

/** `digits` counts those that he has pressed since the last change: one that takes its own place changes nothing. */
export function enter(before: Typing, field: string, digits: number): Typing {
  if (field === before.text) return before
  const { found } = before
  const isBehind = field.length > before.field.length && field.startsWith(before.field)
  const behind = isBehind ? field.slice(found.length) : ''
  // Nothing can follow cents, but a whole amount may get some.
  const isNew = digits <= behind.length && (found.includes('.') ? /\d/ : /^\d/).test(behind)
  if (isNew) return { text: behind, found, field }
  // After a point alone it may still become one.
  return { text: field, found: /^[.,]+$/.test(behind) ? found : '', field }
}
