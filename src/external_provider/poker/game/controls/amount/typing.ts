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

/** Whether his own digits are an amount. Nothing can follow cents, but a whole amount may get some. */
function isAmount(own: string, { found }: Typing, field: string) {
  if (!found.includes('.')) return /^\d/.test(own)
  const isInCents = !field.startsWith(found) && field.startsWith(found.slice(0, found.indexOf('.') + 1))
  // There they only correct them, unless a point follows.
  return /\d/.test(own) && !(isInCents && /^\d+$/.test(own))
}

/** `digits` counts those that he has pressed since the last change: one that takes its own place changes nothing. */
export function enter(before: Typing, field: string, digits: number): Typing {
  if (field === before.text) return before
  const added = addedTo(before.field, field)
  const own = before.found && added && digits <= added.length ? before.own + added : ''
  const found = own && before.found
  return { text: isAmount(own, before, field) ? own : field, found, own, field }
}
