/** Reads a text; what is neither a text nor a number gives the value to fall back on. */
export function text(value: unknown, otherwise = ''): string {
  if (typeof value === 'string') return value
  return typeof value === 'number' && Number.isFinite(value) ? String(value) : otherwise
}

/** "07": clocks and dates. */
export const twoDigits = (count: number) => String(count).padStart(2, '0')

/** An operator writes his files by hand: one note may stand without its list, a switch as a word. */
export const textsIn = (value: unknown) =>
  [value]
    .flat()
    .map((one) => text(one))
    .filter(Boolean)

export const isSet = (value: unknown) => Boolean(value) && !/^(false|no|0)$/i.test(text(value))
