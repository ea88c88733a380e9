import { EventEmitter } from '#shared/EventEmitter'
import { log } from '#shared/log'
import { withTimeLimit } from '#shared/withTimeLimit'

/** What a store tells of an update that it runs. */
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

/** The store that the app came from. */
export type Store = {
  checkNeedsUpdate: (curVersion: string, toVersionName: (code: string) => string) => Promise<StoreAnswer>
  /** An immediate update covers the app until it is done. */
  startUpdate: (isImmediate: boolean) => Promise<unknown>
  /** Gives the function that ends it. */
  watch: (report: (status: StoreStatus) => void) => () => void
}

/** This app is published in no store. */
const noStore: Store = {
  checkNeedsUpdate: async () => ({ shouldUpdate: false }),
  startUpdate: async () => {},
  watch: () => () => {},
}

const ENDINGS: StoreStatus['status'][] = ['unavailable', 'installed', 'failed', 'cancelled']
const LONGEST_SILENCE = 10_000
const URGENT = 5

/** 10203 is version 1.2.3. */
export function versionNameOf(versionCode: string) {
  const code = Number.parseInt(versionCode, 10)
  return [Math.floor(code / 10_000), Math.floor((code % 10_000) / 100), code % 100].join('.')
}

/** An update that the store itself runs, on screens of its own. "UPDATE_COMPLETED" says that it is over, however it went. */
export class StoreInappUpdate extends EventEmitter {
  private endWatch = () => {}
  private silence: ReturnType<typeof setTimeout> | undefined
  constructor(private store: Store = noStore) {
    super()
  }

  async isCheckUpdate(installedVersion: string) {
    try {
      const resultObject = await withTimeLimit(
        this.store.checkNeedsUpdate(installedVersion, versionNameOf),
        LONGEST_SILENCE,
      )
      if (resultObject.shouldUpdate) return { status: 1, message: 'Need an update', resultObject } as const
      return { status: 0, message: 'No need any update' } as const
    } catch (error) {
      log('UPDATE', 'Catch Check Needs Update', error)
      return { status: 2, message: 'Error on version check' } as const
    }
  }

  async updateLatestPack({ other }: StoreAnswer) {
    this.endWatch = this.store.watch(this.listenStatusCB)
    this.awaitNews()
    try {
      await this.store.startUpdate((other?.updatePriority ?? 0) >= URGENT)
    } catch (error) {
      log('UPDATE', 'catch startUpdate', error)
      this.removeStatusListen(STATUS_EVENTS.failed)
    }
  }

  listenStatusCB = ({ status, ...bytes }: StoreStatus) => {
    if (ENDINGS.includes(status)) return this.removeStatusListen(STATUS_EVENTS[status])
    this.emit(STATUS_EVENTS[status], bytes)
    // The store installs it now or at the next start: nobody has to wait for that.
    if (status === 'downloaded') this.removeStatusListen(STATUS_EVENTS.downloaded)
    else this.awaitNews()
  }

  /** A store that says nothing more holds nobody. */
  private awaitNews() {
    clearTimeout(this.silence)
    this.silence = setTimeout(() => this.removeStatusListen(STATUS_EVENTS.unknown), LONGEST_SILENCE)
  }

  removeStatusListen = (status: string) => {
    clearTimeout(this.silence)
    this.endWatch()
    this.emit(UPDATE_COMPLETED, { status })
  }
}
