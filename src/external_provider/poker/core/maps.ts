type Entries<Value> = Record<string, Value> | readonly Value[] | null | undefined

/** The entries of a map that a message may leave out, send as null or fill with nulls: a null is no entry. */
export const entriesOf = <Value>(map: Entries<Value>) =>
  typeof map === 'object' && map !== null
    ? Object.entries(map).filter(
        (entry): entry is [string, NonNullable<Value>] => entry[1] !== null && entry[1] !== undefined,
      )
    : []

export const valuesOf = <Value>(map: Entries<Value>) => entriesOf(map).map(([, value]) => value)

/** What a record says in plain words and numbers. A record in the place of one, and a null, count as left out. */
export const plainFields = <Fields extends object>(record: Fields | null | undefined) =>
  Object.fromEntries(
    entriesOf(record as Record<string, unknown>).filter(([, value]) => typeof value !== 'object'),
  ) as Fields
