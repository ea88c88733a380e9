const numbersOf = (version: string) =>
  version
    .replace(/^\D+/, '')
    .split('.')
    .map((part) => Number.parseInt(part, 10) || 0)

/** "1.2" or "v1.2" is newer than "1.1.9", and "1.0.10" is not newer than "1.1.0". */
export function isNewerVersion(offered = '', installed = '') {
  const [next, own] = [numbersOf(offered), numbersOf(installed)]
  for (let place = 0; place < Math.max(next.length, own.length); place++) {
    const step = (next[place] ?? 0) - (own[place] ?? 0)
    if (step) return step > 0
  }
  return false
}
