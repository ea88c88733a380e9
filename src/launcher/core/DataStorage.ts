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

/**
 * Stores values across restarts, except on desktop. `getData` returns null for a missing or corrupt value. No method
 * ever rejects.
 */
export class DataStorage {
  private static instance: DataStorage | undefined
  static getInstance = () => (DataStorage.instance ??= new DataStorage())

  getData = (key: string) => this.storage.getData(key)
  removeData = (key: string) => this.storage.removeData(key)
  setData = (key: string, value: unknown) => this.storage.setData(key, value)
  /** Replaces a value with the result of `change`. Null removes the value, and undefined leaves it unchanged. */
  updateData = (key: string, change: (value: unknown) => unknown) => this.storage.updateData(key, change)

  private get storage() {
    return isDesktopLayer() ? windowStorage : deviceStorage
  }
}
