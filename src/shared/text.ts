/** Converts a string or a finite number to a string. Returns the fallback for anything else. */
export function toText(value: unknown, fallback = ''): string {
  if (typeof value === 'string') return value
  return typeof value === 'number' && Number.isFinite(value) ? String(value) : fallback
}

/** Formats a number for clocks and dates, such as "07". */
export const padTwoDigits = (value: number) => String(value).padStart(2, '0')

/** The digits of Arabic, Persian and Hindi keyboards. The first two also have their own decimal point and comma. */
const DIGITS = '٠١٢٣٤٥٦٧٨٩۰۱۲۳۴۵۶۷۸۹०१२३४५६७८९'
export const toAsciiDigits = (text: string) =>
  text
    .replace(/[٠-٩۰-۹०-९]/g, (digit) => String(DIGITS.indexOf(digit) % 10))
    .replaceAll('٫', '.')
    .replace(/[،٬]/g, ',')

/** Returns a list of texts. Accepts a single value too, because operators write their files by hand. */
export const toTextList = (value: unknown) =>
  [value]
    .flat()
    .map((item) => toText(item))
    .filter(Boolean)

/** Reads a flag in any form that a server or an operator may use: true, 1, "1", "true" or "yes". */
export const parseFlag = (value: unknown) => Boolean(value) && !/^(false|no|0)$/i.test(toText(value))

/** Shortens a text longer than `maxLength` to `keptLength` characters plus `dots`. Never splits a surrogate pair. */
export const shortenText = (text: string, maxLength: number, keptLength = maxLength, dots = '...') =>
  text.length > maxLength ? text.slice(0, keptLength).replace(/[\uD800-\uDBFF]$/, '') + dots : text
