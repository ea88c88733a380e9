/**
 * The text or number that a table holds under a key from a server or a player.
 * Inherited members are no entries: "constructor" and "__proto__" find nothing.
 */
export function ownValue(table: object | null | undefined, key: unknown): string | number | undefined {
  if (!table || (typeof key !== 'string' && typeof key !== 'number')) return undefined
  if (!Object.prototype.hasOwnProperty.call(table, key)) return undefined
  const value: unknown = (table as Record<string, unknown>)[key]
  return typeof value === 'string' || typeof value === 'number' ? value : undefined
}
