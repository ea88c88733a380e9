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
  let sheet: Sheet | undefined
  let sheetVersion = -1
  const getCurrentSheet = () => {
    if (!sheet || sheetVersion !== layoutVersion) {
      sheet = build()
      sheetVersion = layoutVersion
    }
    return sheet
  }
  return new Proxy({} as Sheet, {
    get: (_, key) => Reflect.get(getCurrentSheet(), key) as unknown,
    has: (_, key) => Reflect.has(getCurrentSheet(), key),
    ownKeys: () => Reflect.ownKeys(getCurrentSheet()),
    getOwnPropertyDescriptor: (_, key) => {
      const descriptor = Reflect.getOwnPropertyDescriptor(getCurrentSheet(), key)
      return descriptor && { ...descriptor, configurable: true }
    },
  })
}
