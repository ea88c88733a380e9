/** A number, or a numeric string as servers sometimes send it. */
export type NumberLike = number | string

/** Converts a value to a number. Returns `fallback` if the value isn't numeric. */
export function toNumber(value: unknown, fallback = 0): number {
  if (typeof value === 'number') return Number.isFinite(value) ? value : fallback
  if (typeof value !== 'string' || value.trim() === '') return fallback
  const parsed = Number(value)
  return Number.isFinite(parsed) ? parsed : fallback
}
