type Entries<Value> = Record<string, Value> | readonly Value[] | null | undefined

const isMap = (value: unknown) => typeof value === 'object' && value !== null
const isGiven = <Value>(value: Value): value is NonNullable<Value> => value !== null && value !== undefined

/** The entries of a map that a message may leave out, send as null or fill with nulls: a null is no entry. */
export const entriesOf = <Value>(map: Entries<Value>) =>
  (isMap(map) ? Object.entries(map!) : []).filter((entry): entry is [string, NonNullable<Value>] => isGiven(entry[1]))

export const valuesOf = <Value>(map: Entries<Value>) => (isMap(map) ? Object.values(map!) : []).filter(isGiven)

/** What a record says in plain words and numbers. A record in the place of one, and a null, count as left out. */
export function plainFields<Fields extends object>(record: Fields | null | undefined): Fields {
  // Most say nothing else and stay as they are: a tournament has thousands of them in each message.
  for (const name in record)
    if (typeof record[name] === 'object')
      return Object.fromEntries(
        entriesOf(record as Record<string, unknown>).filter(([, value]) => typeof value !== 'object'),
      ) as Fields
  return record ?? ({} as Fields)
}
