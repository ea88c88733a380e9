import { deviceStorage } from '#shared/deviceStorage'
import { isDesktopLayer } from '#shared/settings'

/** Stores values across restarts. `getData` returns null for a missing or corrupt value. No method ever rejects. */
export class DataStorage {
  private static instance: DataStorage | undefined
  static getInstance = () => (DataStorage.instance ??= new DataStorage())

  /**
   * Reads a value. On desktop, always returns null, because this class stores nothing there. Otherwise, the desktop
   * version would overwrite the login of the mobile version, which has the same origin.
   */
  getData = async (key: string) => (isDesktopLayer() ? null : deviceStorage.getData(key))

  removeData = async (key: string) => {
    if (!isDesktopLayer()) await deviceStorage.removeData(key)
  }

  setData = async (key: string, value: unknown) => {
    if (!isDesktopLayer()) await deviceStorage.setData(key, value)
  }

  /** Replaces a value with the result of `change`. Null removes the value, and undefined leaves it unchanged. */
  updateData = async (key: string, change: (value: unknown) => unknown) => {
    if (!isDesktopLayer()) await deviceStorage.updateData(key, change)
  }
}
