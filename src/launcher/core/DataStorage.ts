import { keptValues } from '#shared/keptValues'
import { isDesktopLayer } from '#shared/settings'

/** The launcher's values across starts. A read gives null for what is absent or broken; nothing here ever fails. */
export class DataStorage {
  private static only: DataStorage | undefined
  static getInstance = () => (DataStorage.only ??= new DataStorage())

  /** The desktop form keeps nothing: on the same origin lies the phone form's login, which is not its own. */
  getData = async (key: string) => (isDesktopLayer() ? null : keptValues.getData(key))

  removeData = async (key: string) => {
    if (!isDesktopLayer()) await keptValues.removeData(key)
  }

  setData = async (key: string, value: unknown) => {
    if (!isDesktopLayer()) await keptValues.setData(key, value)
  }

  /** Reads, changes and writes as one step. A change that gives null removes the key; undefined leaves it as it is. */
  updateData = async (key: string, change: (value: unknown) => unknown) => {
    if (!isDesktopLayer()) await keptValues.updateData(key, change)
  }
}
