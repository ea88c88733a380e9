import type { AnimationItem } from 'lottie-web'
import { layerLoop } from './layerLoop'
import type { LottieDocument } from './lottie.types'

/** Thirty frames a second are enough for any figure at the table. */
const SHORTEST_STEP = 33

/**
 * Plays an animation by a clock of its own. The player's would ask for every frame of the display, also where a document
 * has a third of them, and the page would draw each.
 */
export class Film {
  private timer?: ReturnType<typeof setInterval>
  /** When the first frame was shown, or would have been. */
  private began = 0
  private readonly frameMs: number
  /** What the browser plays by itself. */
  private layers?: Animation[]

  constructor(
    private readonly item: AnimationItem,
    private readonly document: LottieDocument,
    private readonly isEndless: boolean,
    private readonly onFinish: (finished: boolean) => void,
  ) {
    this.frameMs = 1000 / item.frameRate
  }

  /** Goes on from where it stands; from the first frame when it stands at its end. */
  play = () => {
    if (this.timer) return
    if (this.isEndless) this.layers ??= layerLoop(this.item, this.document)
    if (this.layers) return this.layers.forEach((layer) => layer.play())
    const { currentFrame } = this.item
    const from = currentFrame >= this.lastFrame ? 0 : currentFrame
    this.began = performance.now() - from * this.frameMs
    this.timer = setInterval(this.step, Math.max(this.frameMs, SHORTEST_STEP))
  }

  pause = () => {
    this.layers?.forEach((layer) => layer.pause())
    clearInterval(this.timer)
    this.timer = undefined
  }

  /** From the first frame, 0, to the last, 1. */
  standAt(share: number) {
    const frame = Math.round(share * Math.max(0, this.lastFrame))
    if (frame !== this.item.currentFrame) this.show(frame)
  }

  close() {
    const isCut = this.timer !== undefined
    this.pause()
    // On an element out of the page it would keep the page drawing.
    this.layers?.forEach((layer) => layer.cancel())
    this.item.destroy()
    if (isCut) this.onFinish(false)
  }

  private get lastFrame() {
    return this.item.totalFrames - 1
  }

  private show = (frame: number) => this.item.goToAndStop(frame, true)

  private step = () => {
    const frame = Math.floor((performance.now() - this.began) / this.frameMs)
    if (frame <= this.lastFrame) return this.show(frame)
    if (this.isEndless) {
      this.began = performance.now()
      return this.show(0)
    }
    this.pause()
    this.show(this.lastFrame)
    this.onFinish(true)
  }
}
