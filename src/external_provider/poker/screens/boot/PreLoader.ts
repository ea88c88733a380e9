export const DownloadStatus = { FAILED: 'Failed', PROGRESS: 'Progress', COMPLETED: 'Completed' } as const
export type DownloadStatus = (typeof DownloadStatus)[keyof typeof DownloadStatus]

type PreLoaderSource = {
  /** JSON file that lists the images: {"imageList": [{"url": "..."}]}. */
  assetJsonURL: string
  cBFun: (status: DownloadStatus, percentage?: number) => void
  /** Loads one image into the browser's cache. */
  loadImage: (url: string) => Promise<unknown>
}

/**
 * Maximum time to wait for the images. After that, the next screen opens anyway, and the remaining images load later.
 */
const MAX_WAIT_MS = 10_000

export const IMAGE_LIST_URL = 'assetConfig.json'
let prefetchedList: Promise<string[]> | undefined

/** Requests the list of images in advance, so that the next `PreLoader` doesn't have to wait for it. */
export const prefetchImageList = () => void (prefetchedList = fetchImageList(IMAGE_LIST_URL))

/** Prefetches the images of a browser build. Always completes, even if images fail to load. */
export class PreLoader {
  private loadCompleteCnt = 0
  private isStopped = false
  private timer = setTimeout(() => this.complete(), MAX_WAIT_MS)

  constructor(private source: PreLoaderSource) {
    void this.load()
  }

  /** Stops the progress reports, but not the downloads. */
  stopReporting = () => {
    this.isStopped = true
    clearTimeout(this.timer)
  }

  private async load() {
    const list = prefetchedList ?? fetchImageList(this.source.assetJsonURL)
    prefetchedList = undefined
    const urls = await list
    if (!urls.length) return this.complete()
    for (const url of urls) {
      this.source.loadImage(url).then(
        () => this.onImageSettled(urls.length),
        () => {
          this.report(DownloadStatus.FAILED)
          this.onImageSettled(urls.length)
        },
      )
    }
  }

  private onImageSettled(totalImgCnt: number) {
    this.loadCompleteCnt += 1
    this.report(DownloadStatus.PROGRESS, Math.floor((this.loadCompleteCnt / totalImgCnt) * 100))
    if (this.loadCompleteCnt === totalImgCnt) this.complete()
  }

  private complete() {
    this.report(DownloadStatus.COMPLETED, 100)
    this.stopReporting()
  }

  private report(status: DownloadStatus, percentage?: number) {
    if (!this.isStopped) this.source.cBFun(status, percentage)
  }
}

/** Returns the image URLs in the list. Returns none on a phone, where all images are part of the app. */
async function fetchImageList(address: string): Promise<string[]> {
  if (!globalThis.location) return []
  try {
    const list = (await (await fetch(address)).json()) as { imageList?: { url: string }[] } | null
    return (list?.imageList ?? []).map(({ url }) => url)
  } catch {
    return [] // no list, nothing to fetch
  }
}
