/**
 * Returns whether the page was opened at this path. One build serves several paths, which differ in their settings.
 * Always false on a phone.
 */
export const isCurrentPath = (path: string) => [path, `${path}/`].includes(globalThis.location?.pathname)
