/** Counts the changes of the game area. After a change, each style sheet is built again when it is next used. */
let layoutVersion = 0
export function invalidateResponsiveSheets() {
  layoutVersion += 1
}

/**
 * Creates a style sheet whose sizes depend on the game area. It is built on first use, and again after the area has
 * changed. Read its entries while rendering, because an entry that is copied when a module loads keeps its initial size
 * forever.
 */
export function createResponsiveSheet<Sheet extends object>(build: () => Sheet): Sheet {
  let built: Sheet | undefined
  let builtVersion = -1
  const current = () => {
    if (!built || builtVersion !== layoutVersion) {
      built = build()
      builtVersion = layoutVersion
    }
    return built
  }
  return new Proxy({} as Sheet, {
    get: (_, key) => Reflect.get(current(), key) as unknown,
    has: (_, key) => Reflect.has(current(), key),
    ownKeys: () => Reflect.ownKeys(current()),
    getOwnPropertyDescriptor: (_, key) => {
      const descriptor = Reflect.getOwnPropertyDescriptor(current(), key)
      return descriptor && { ...descriptor, configurable: true }
    },
  })
}
