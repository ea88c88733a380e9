/** Plain texts, kept until the player clears his browser. */
export const storage = {
  get: async (key: string) => localStorage.getItem(key),
  set: async (key: string, text: string) => localStorage.setItem(key, text),
  remove: async (key: string) => localStorage.removeItem(key),
}

/** A browser has no store of its own for secrets: the page's origin is the only guard. */
export const secretStorage = {
  get: (key: string) => storage.get(`secret.${key}`),
  set: (key: string, text: string) => storage.set(`secret.${key}`, text),
  remove: (key: string) => storage.remove(`secret.${key}`),
}

/** Plain texts that a tab keeps through each reload, and no other tab sees. */
export const tabStorage = {
  get(key: string) {
    try {
      return sessionStorage.getItem(key)
    } catch {
      return null // a browser that keeps nothing throws
    }
  },
  set(key: string, text: string) {
    try {
      sessionStorage.setItem(key, text)
    } catch {
      // The next reload finds nothing here.
    }
  },
}
