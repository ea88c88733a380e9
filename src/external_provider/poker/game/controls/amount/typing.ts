/** An amount field while the player types: his first digit replaces the amount that he has only found there. */
export type Typing = {
  /** What it says, for him and for the caller. */
  text: string
  /** The found amount, as long as his own digits may stand beside it. */
  found: string
  /** Those, in the order of his keys. */
  own: string
  /** What it has said last itself: on a phone the found amount stays in it for some keys more. */
  field: string
}

export const foundIn = (text: string): Typing => ({ text, found: text, own: '', field: text })

/** What has been typed into an amount. */
function addedTo(amount: string, field: string) {
  const length = field.length - amount.length
  const places = [amount.length, ...amount.split('').keys()]
  const place = places.find((at) => field.slice(0, at) + field.slice(at + length) === amount)
  return length > 0 && place !== undefined ? field.slice(place, place + length) : ''
}

/** `digits` counts those that he has pressed since the last change: one that takes its own place changes nothing. */
export function enter(before: Typing, field: string, digits: number): Typing {
  if (field === before.text) return before
  const { found } = before
  const added = addedTo(before.field, field)
  const own = found && added && addedTo(found, field) && before.own + added
  // Digits between the cents only correct them, unless a point follows.
  const isInCents = !field.startsWith(found) && field.startsWith(`${found.split('.')[0]}.`)
  const corrects = isInCents && /^\d+$/.test(own)
  // Nothing can follow cents, but a whole amount may get some.
  const isNew = !corrects && digits <= own.length && (found.includes('.') ? /\d/ : /^\d/).test(own)
  if (isNew) return { text: own, found, own, field }
  // After these, or a point alone, it may still become one.
  return { text: field, found: corrects || /^[.,]+$/.test(own) ? found : '', own, field }
}
