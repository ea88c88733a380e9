/** Stores unencrypted text until the player clears the browser's data. */
export const storage = {
  get: async (key: string) => localStorage.getItem(key),
  set: async (key: string, text: string) => localStorage.setItem(key, text),
  remove: async (key: string) => localStorage.removeItem(key),
}

/** Stores secrets unencrypted, because a browser has no encrypted storage. Other origins can't read them. */
export const secretStorage = {
  get: (key: string) => storage.get(`secret.${key}`),
  set: (key: string, text: string) => storage.set(`secret.${key}`, text),
  remove: (key: string) => storage.remove(`secret.${key}`),
}

/** Stores unencrypted text for one tab only. It survives a reload. */
export const tabStorage = {
  get(key: string) {
    try {
      return sessionStorage.getItem(key)
    } catch {
      return null // storage is blocked
    }
  },
  set(key: string, text: string) {
    try {
      sessionStorage.setItem(key, text)
    } catch {
      // Storage is blocked: the text is lost at the next reload.
    }
  },
}
