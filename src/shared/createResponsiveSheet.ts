/** Counts the changes of the game area. After each change, all style sheets are built again. */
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
  let builtAt = -1
  const current = () => {
    if (!built || builtAt !== layoutVersion) {
      built = build()
      builtAt = layoutVersion
    }
    return built
  }
  return new Proxy({} as Sheet, {
    get: (_, key) => Reflect.get(current(), key) as unknown,
    has: (_, key) => Reflect.has(current(), key),
    ownKeys: () => Reflect.ownKeys(current()),
    getOwnPropertyDescriptor: (_, key) => {
      const found = Reflect.getOwnPropertyDescriptor(current(), key)
      return found && { ...found, configurable: true }
    },
  })
}
