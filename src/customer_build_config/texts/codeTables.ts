export type CodeTexts = Record<string, string>

/** Expands ranges such as "404, 10001-10012" into single codes. */
export function parseCodeRanges(ranges: string): string[] {
  return ranges.split(',').flatMap((range) => {
    const [first = 0, last = first] = range.split('-').map(Number)
    return Array.from({ length: last - first + 1 }, (_, offset) => String(first + offset))
  })
}

/** Returns the texts for the given codes. Throws if a code has no text. */
export function getCodeTexts(table: CodeTexts, ranges: string): CodeTexts {
  return Object.fromEntries(
    parseCodeRanges(ranges).map((code) => {
      const text = table[code]
      if (text === undefined) throw new Error(`No text for code ${code}`)
      return [code, text]
    }),
  )
}

/** Assigns a text to each code of a range. Later ranges override earlier ones. */
export const buildCodeTable = (entries: readonly (readonly [ranges: string, text: string])[]): CodeTexts =>
  Object.fromEntries(entries.flatMap(([ranges, text]) => parseCodeRanges(ranges).map((code) => [code, text])))
