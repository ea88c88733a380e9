export const DownloadStatus = { FAILED: 'Failed', PROGRESS: 'Progress', COMPLETED: 'Completed' } as const
export type DownloadStatus = (typeof DownloadStatus)[keyof typeof DownloadStatus]

type PreLoaderSource = {
  /** Names the pictures: {"imageList": [{"url": "..."}]}. */
  assetJsonURL: string
  cBFun: (status: DownloadStatus, percentage?: number) => void
  /** Fetches one picture into the browser's store. */
  loadImage: (url: string) => Promise<unknown>
}

/** Whoever waits for longer is better served by pictures that come later. */
const LONGEST_WAIT = 10_000

/** Fetches the pictures of a browser build ahead. It always completes: a picture that fails is drawn later or never. */
export class PreLoader {
  private loadCompleteCnt = 0
  private isOver = false
  private timer = setTimeout(() => this.complete(), LONGEST_WAIT)

  constructor(private source: PreLoaderSource) {
    void this.load()
  }

  /** Nothing is reported any more. */
  stop = () => {
    this.isOver = true
    clearTimeout(this.timer)
  }

  private async load() {
    const urls = await imagesOf(this.source.assetJsonURL)
    if (!urls.length) return this.complete()
    for (const url of urls) {
      this.source.loadImage(url).then(
        () => this.loaded(urls.length),
        () => {
          this.report(DownloadStatus.FAILED)
          this.loaded(urls.length)
        },
      )
    }
  }

  private loaded(totalImgCnt: number) {
    this.loadCompleteCnt += 1
    this.report(DownloadStatus.PROGRESS, Math.floor((this.loadCompleteCnt / totalImgCnt) * 100))
    if (this.loadCompleteCnt === totalImgCnt) this.complete()
  }

  private complete() {
    this.report(DownloadStatus.COMPLETED, 100)
    this.stop()
  }

  private report(status: DownloadStatus, percentage?: number) {
    if (!this.isOver) this.source.cBFun(status, percentage)
  }
}

/** A phone has its pictures in the app, and no page whose list it could read. */
async function imagesOf(address: string): Promise<string[]> {
  if (!globalThis.location) return []
  try {
    const list = (await (await fetch(address)).json()) as { imageList?: { url: string }[] } | null
    return (list?.imageList ?? []).map(({ url }) => url)
  } catch {
    return [] // no list, nothing to fetch
  }
}
