/** "40.5%" is 0.405. */
export const share = (text: string) => Number.parseFloat(text) / 100

/** `make(0)` to `make(count - 1)` under their numbers. */
export const numbered = <Value>(count: number, make: (index: number) => Value, first = 0): Record<number, Value> =>
  Object.fromEntries(Array.from({ length: count }, (_, index) => [first + index, make(first + index)]))
