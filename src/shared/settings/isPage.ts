/** One build serves several addresses; each decides here what it wakes. A phone has no address. */
export const isPage = (path: string) => [path, `${path}/`].includes(globalThis.location?.pathname)
