/** Converts "40.5%" to 0.405. */
export const parsePercent = (text: string) => Number.parseFloat(text) / 100

/** Creates a record of `count` values with consecutive numeric keys that start at `firstKey`. */
export const createIndexedRecord = <Value>(
  count: number,
  createValue: (index: number) => Value,
  firstKey = 0,
): Record<number, Value> =>
  Object.fromEntries(Array.from({ length: count }, (_, index) => [firstKey + index, createValue(firstKey + index)]))
