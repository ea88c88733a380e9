/** Each layer says here how large its game area is; the count moves with every change. */
let generation = 0
export function gameAreaChanged() {
  generation += 1
}

/**
 * A style sheet of responsive sizes: built on first use, and again after the game area has changed.
 * Read its entries while drawing; a copy taken while a file loads keeps the start-up size for ever.
 */
export function responsiveSheet<Sheet extends object>(build: () => Sheet): Sheet {
  let built: Sheet | undefined
  let builtAt = -1
  const current = () => {
    if (!built || builtAt !== generation) {
      built = build()
      builtAt = generation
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
