type Entries<Value> = Record<string, Value> | readonly Value[] | null | undefined

const isNonNullObject = (value: unknown) => typeof value === 'object' && value !== null
const isNotNullish = <Value>(value: Value): value is NonNullable<Value> => value !== null && value !== undefined

/** Returns the non-null entries of an object or array from a server message. `map` itself may be missing. */
export const getNonNullEntries = <Value>(map: Entries<Value>) =>
  (isNonNullObject(map) ? Object.entries(map!) : []).filter((entry): entry is [string, NonNullable<Value>] =>
    isNotNullish(entry[1]),
  )

export const getNonNullValues = <Value>(map: Entries<Value>) =>
  (isNonNullObject(map) ? Object.values(map!) : []).filter(isNotNullish)

/** Returns the primitive fields of a record, without nested objects and nulls. */
export function pickPrimitiveFields<Fields extends object>(record: Fields | null | undefined): Fields {
  // Don't copy records that have only primitive fields, because a message can contain thousands of them.
  for (const name in record)
    if (typeof record[name] === 'object')
      return Object.fromEntries(
        getNonNullEntries(record as Record<string, unknown>).filter(([, value]) => typeof value !== 'object'),
      ) as Fields
  return record ?? ({} as Fields)
}
