/** A number, or the text that a server writes where it has none. */
export type Num = number | string

/** Reads one; what is no number gives the value to fall back on. */
export function num(value: unknown, otherwise = 0): number {
  if (typeof value === 'number') return Number.isFinite(value) ? value : otherwise
  if (typeof value !== 'string' || value.trim() === '') return otherwise
  const read = Number(value)
  return Number.isFinite(read) ? read : otherwise
}
