import { EventEmitter } from '#shared/EventEmitter'
import { logWarning } from '#shared/log'
import { withTimeout } from '#shared/withTimeout'

/**
 * Event names for the update statuses that a store reports. The "UPDATE_COMPLETED" event contains the name of the final
 * status.
 */
const STATUS_EVENTS = {
  available: 'UPDATE_AVAILABLE',
  developerTriggered: 'DEVELOPER_TRIGGERED',
  unavailable: 'UNAVAILABLE',
  unknown: 'UNKNOWN',
  pending: 'UPDATE_PENDING',
  downloading: 'UPDATE_DOWNLOADING',
  downloaded: 'UPDATE_DOWNLOADED',
  installing: 'UPDATE_INSTALLING',
  installed: 'UPDATE_INSTALLED',
  failed: 'UPDATE_FAILED',
  cancelled: 'UPDATE_CANCELED',
} as const
export const UPDATE_COMPLETED = 'UPDATE_COMPLETED'

export type StoreStatus = {
  status: keyof typeof STATUS_EVENTS
  totalBytesToDownload?: number
  bytesDownloaded?: number
}
export type StoreAnswer = { shouldUpdate: boolean; other?: { updatePriority?: number } }

/** The app store from which the app was installed. */
export type Store = {
  checkNeedsUpdate: (curVersion: string, toVersionName: (code: string) => string) => Promise<StoreAnswer>
  /** An immediate update blocks the app until it is finished. */
  startUpdate: (isImmediate: boolean) => Promise<unknown>
  /** Subscribes to status reports; returns the function that unsubscribes. */
  watchStatus: (report: (status: StoreStatus) => void) => () => void
}

/** The default, because this app isn't published in a store. */
const noStore: Store = {
  checkNeedsUpdate: async () => ({ shouldUpdate: false }),
  startUpdate: async () => {},
  watchStatus: () => () => {},
}

const FINAL_STATUSES: StoreStatus['status'][] = ['unavailable', 'installed', 'failed', 'cancelled']
const STORE_TIMEOUT_MS = 10_000
const IMMEDIATE_UPDATE_PRIORITY = 5

/** Converts a version code to a name: 10203 is version 1.2.3. */
export function parseVersionCode(versionCode: string) {
  const code = Number.parseInt(versionCode, 10)
  return [Math.floor(code / 10_000), Math.floor((code % 10_000) / 100), code % 100].join('.')
}

/**
 * Runs an update through the app store, which shows its own screens. Emits "UPDATE_COMPLETED" at the end, even on
 * failure.
 */
export class StoreInappUpdate extends EventEmitter {
  private stopWatching = () => {}
  private reportTimer: ReturnType<typeof setTimeout> | undefined
  constructor(private store: Store = noStore) {
    super()
  }

  /**
   * Asks the store whether there is an update. `status` is 1 if there is one, 0 if there is none, and 2 after an error.
   */
  async isCheckUpdate(installedVersion: string) {
    try {
      const resultObject = await withTimeout(
        this.store.checkNeedsUpdate(installedVersion, parseVersionCode),
        STORE_TIMEOUT_MS,
      )
      if (resultObject.shouldUpdate) return { status: 1, message: 'Need an update', resultObject } as const
      return { status: 0, message: 'No need any update' } as const
    } catch (error) {
      logWarning('UPDATE', 'Catch Check Needs Update', error)
      return { status: 2, message: 'Error on version check' } as const
    }
  }

  /** Starts the update in the app store. */
  async updateLatestPack({ other }: StoreAnswer) {
    this.stopWatching = this.store.watchStatus(this.listenStatusCB)
    this.restartTimeout()
    try {
      await this.store.startUpdate((other?.updatePriority ?? 0) >= IMMEDIATE_UPDATE_PRIORITY)
    } catch (error) {
      logWarning('UPDATE', 'catch startUpdate', error)
      this.removeStatusListen(STATUS_EVENTS.failed)
    }
  }

  listenStatusCB = ({ status, ...bytes }: StoreStatus) => {
    if (FINAL_STATUSES.includes(status)) return this.removeStatusListen(STATUS_EVENTS[status])
    this.emit(STATUS_EVENTS[status], bytes)
    // Don't make the player wait, because the store installs the update now or at the next start.
    if (status === 'downloaded') this.removeStatusListen(STATUS_EVENTS.downloaded)
    else this.restartTimeout()
  }

  /** Stops waiting for the update if the store doesn't report again in time, so that the player isn't stuck. */
  private restartTimeout() {
    clearTimeout(this.reportTimer)
    this.reportTimer = setTimeout(() => this.removeStatusListen(STATUS_EVENTS.unknown), STORE_TIMEOUT_MS)
  }

  /** Ends the update: unsubscribes from the store's reports and emits "UPDATE_COMPLETED". */
  removeStatusListen = (status: string) => {
    clearTimeout(this.reportTimer)
    this.stopWatching()
    this.emit(UPDATE_COMPLETED, { status })
  }
}
