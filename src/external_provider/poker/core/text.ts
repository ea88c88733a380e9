/** Reads a text; what is neither a text nor a number gives the value to fall back on. */
export function text(value: unknown, otherwise = ''): string {
  if (typeof value === 'string') return value
  return typeof value === 'number' && Number.isFinite(value) ? String(value) : otherwise
}
