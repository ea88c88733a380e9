const parseVersion = (version: string) =>
  version
    .replace(/^\D+/, '')
    .split('.')
    .map((part) => Number.parseInt(part, 10) || 0)

/** Returns whether the offered version is newer. "1.2" is newer than "1.1.9", but "1.0.10" isn't newer than "1.1.0". */
export function isNewerVersion(offeredVersion = '', installedVersion = '') {
  const [offeredParts, installedParts] = [parseVersion(offeredVersion), parseVersion(installedVersion)]
  for (let index = 0; index < Math.max(offeredParts.length, installedParts.length); index++) {
    const difference = (offeredParts[index] ?? 0) - (installedParts[index] ?? 0)
    if (difference) return difference > 0
  }
  return false
}
