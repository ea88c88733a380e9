/** Reads a text; what is neither a text nor a number gives the value to fall back on. */
export function text(value: unknown, otherwise = ''): string {
  if (typeof value === 'string') return value
  return typeof value === 'number' && Number.isFinite(value) ? String(value) : otherwise
}

/** "07": clocks and dates. */
export const twoDigits = (count: number) => String(count).padStart(2, '0')

/** Keyboards for Arabic, Persian and Hindi have digits of their own, and the first two a point and a comma. */
const DIGITS = '٠١٢٣٤٥٦٧٨٩۰۱۲۳۴۵۶۷۸۹०१२३४५६७८९'
export const withPlainDigits = (typed: string) =>
  typed
    .replace(/[٠-٩۰-۹०-९]/g, (digit) => String(DIGITS.indexOf(digit) % 10))
    .replaceAll('٫', '.')
    .replace(/[،٬]/g, ',')

/** An operator writes his files by hand: one note may stand without its list, a switch as a word. */
export const textsIn = (value: unknown) =>
  [value]
    .flat()
    .map((one) => text(one))
    .filter(Boolean)

/** A flag, however a server or a hand writes it: true, 1, "1", "true", "yes". */
export const isSet = (value: unknown) => Boolean(value) && !/^(false|no|0)$/i.test(text(value))

/** A text of more than `longest` letters keeps the first of them. An emoji counts as two, and none is cut in half. */
export const shortened = (text: string, longest: number, kept = longest, dots = '...') =>
  text.length > longest ? text.slice(0, kept).replace(/[\uD800-\uDBFF]$/, '') + dots : text
