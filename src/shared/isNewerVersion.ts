const parseVersion = (version: string) =>
  version
    .replace(/^\D+/, '')
    .split('.')
    .map((part) => Number.parseInt(part, 10) || 0)

/** Compares two versions: "1.2" and "v1.2" are newer than "1.1.9", but "1.0.10" isn't newer than "1.1.0". */
export function isNewerVersion(offered = '', installed = '') {
  const [next, own] = [parseVersion(offered), parseVersion(installed)]
  for (let place = 0; place < Math.max(next.length, own.length); place++) {
    const step = (next[place] ?? 0) - (own[place] ?? 0)
    if (step) return step > 0
  }
  return false
}
