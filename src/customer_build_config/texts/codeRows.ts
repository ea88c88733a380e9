export type CodeTexts = Record<string, string>

/** Every code that "404, 10001-10012" names, in order. */
export function codesOf(ranges: string): string[] {
  return ranges.split(',').flatMap((range) => {
    const [first = 0, last = first] = range.split('-').map(Number)
    return Array.from({ length: last - first + 1 }, (_, step) => String(first + step))
  })
}

/** The rows of a table that a list of code ranges names. */
export function rowsOf(table: CodeTexts, ranges: string): CodeTexts {
  return Object.fromEntries(
    codesOf(ranges).map((code) => {
      const text = table[code]
      if (text === undefined) throw new Error(`No text for code ${code}`)
      return [code, text]
    }),
  )
}

/** A table from families of codes that share a text; a later family writes over an earlier one. */
export const familyRows = (families: readonly (readonly [ranges: string, text: string])[]): CodeTexts =>
  Object.fromEntries(families.flatMap(([ranges, text]) => codesOf(ranges).map((code) => [code, text])))
