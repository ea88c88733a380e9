import { deviceStorage } from '#shared/deviceStorage'
import { isDesktopLayer } from '#shared/settings'

/** Stores values across restarts. `getData` returns null for a missing or corrupt value. No method ever rejects. */
export class DataStorage {
  private static instance: DataStorage | undefined
  static getInstance = () => (DataStorage.instance ??= new DataStorage())

  /**
   * Always returns null on desktop, where the launcher stores nothing. The desktop version has the same origin as the
   * mobile version, so it would otherwise overwrite the login of that version.
   */
  getData = async (key: string) => (isDesktopLayer() ? null : deviceStorage.getData(key))

  removeData = async (key: string) => {
    if (!isDesktopLayer()) await deviceStorage.removeData(key)
  }

  setData = async (key: string, value: unknown) => {
    if (!isDesktopLayer()) await deviceStorage.setData(key, value)
  }

  /** Changes a value in one step. If `change` returns null, the value is removed. Undefined leaves it unchanged. */
  updateData = async (key: string, change: (value: unknown) => unknown) => {
    if (!isDesktopLayer()) await deviceStorage.updateData(key, change)
  }
}
