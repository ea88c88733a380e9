/**
 * Looks up a key that comes from a server or a player, and returns its text or number. Ignores inherited members such
 * as "constructor" and "__proto__".
 */
export function getOwnValue(table: object | null | undefined, key: unknown): string | number | undefined {
  if (!table || (typeof key !== 'string' && typeof key !== 'number')) return undefined
  if (!Object.prototype.hasOwnProperty.call(table, key)) return undefined
  const value: unknown = (table as Record<string, unknown>)[key]
  return typeof value === 'string' || typeof value === 'number' ? value : undefined
}
