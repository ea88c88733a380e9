import type { AnimationItem } from 'lottie-web'
import { startLayerAnimations } from './layerAnimations'
import type { LottieDocument } from './lottie.types'

/** Minimum time between two frames in ms. 30 frames per second is enough for the animations at a table. */
const MIN_FRAME_MS = 33

/**
 * Plays a Lottie animation with its own timer. `lottie-web` itself updates on every frame of the display, so the
 * browser would repaint more often than the animation changes.
 */
export class LottiePlayback {
  private timer?: ReturnType<typeof setInterval>
  /**
   * Time in ms at which frame 0 was shown. If playback has resumed at a later frame, the time at which frame 0 would have
   * been shown.
   */
  private startedAt = 0
  private readonly frameMs: number
  /** Browser animations, which replace the timer for the loops that `startLayerAnimations` supports. */
  private layers?: Animation[]

  constructor(
    private readonly item: AnimationItem,
    private readonly document: LottieDocument,
    private readonly isLooped: boolean,
    private readonly onFinish: (finished: boolean) => void,
  ) {
    this.frameMs = 1000 / item.frameRate
  }

  /** Resumes at the current frame, or starts again if that is the last one. */
  play = () => {
    if (this.timer) return
    if (this.isLooped) this.layers ??= startLayerAnimations(this.item, this.document)
    if (this.layers) return this.layers.forEach((layer) => layer.play())
    const { currentFrame } = this.item
    const firstFrame = currentFrame >= this.lastFrame ? 0 : currentFrame
    this.startedAt = performance.now() - firstFrame * this.frameMs
    this.timer = setInterval(this.step, Math.max(this.frameMs, MIN_FRAME_MS))
  }

  pause = () => {
    this.layers?.forEach((layer) => layer.pause())
    clearInterval(this.timer)
    this.timer = undefined
  }

  /** Shows a single frame. `progress` is its position in the animation, from 0 (first frame) to 1 (last frame). */
  showFrameAt(progress: number) {
    const frame = Math.round(progress * Math.max(0, this.lastFrame))
    if (frame !== this.item.currentFrame) this.show(frame)
  }

  close() {
    const isInterrupted = this.timer !== undefined
    this.pause()
    // Cancel the animations. On a removed element, they would keep the browser repainting.
    this.layers?.forEach((layer) => layer.cancel())
    this.item.destroy()
    if (isInterrupted) this.onFinish(false)
  }

  private get lastFrame() {
    return this.item.totalFrames - 1
  }

  private show = (frame: number) => this.item.goToAndStop(frame, true)

  private step = () => {
    const frame = Math.floor((performance.now() - this.startedAt) / this.frameMs)
    if (frame <= this.lastFrame) return this.show(frame)
    if (this.isLooped) {
      this.startedAt = performance.now()
      return this.show(0)
    }
    this.pause()
    this.show(this.lastFrame)
    this.onFinish(true)
  }
}
