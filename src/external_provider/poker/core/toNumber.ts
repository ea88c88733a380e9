/** A number, or a numeric string as servers sometimes send it. */
export type NumberLike = number | string

/** Converts a value to a number. Returns `otherwise` if the value isn't numeric. */
export function toNumber(value: unknown, otherwise = 0): number {
  if (typeof value === 'number') return Number.isFinite(value) ? value : otherwise
  if (typeof value !== 'string' || value.trim() === '') return otherwise
  const read = Number(value)
  return Number.isFinite(read) ? read : otherwise
}
