import { deviceStorage } from '#shared/deviceStorage'
import { KeyedStorage } from '#shared/KeyedStorage'
import { isDesktopLayer } from '#shared/settings'

const texts = new Map<string, string>()
const memoryStore = {
  get: async (key: string) => texts.get(key) ?? null,
  set: async (key: string, text: string) => texts.set(key, text),
  remove: async (key: string) => texts.delete(key),
}
/**
 * Keeps values until the window closes. Used on desktop, which would otherwise overwrite the login of the mobile
 * version, because both have the same origin.
 */
const windowStorage = new KeyedStorage(memoryStore, memoryStore)

/** Stores the launcher's values across restarts, except on desktop. */
export const DataStorage = { getInstance: () => (isDesktopLayer() ? windowStorage : deviceStorage) }
