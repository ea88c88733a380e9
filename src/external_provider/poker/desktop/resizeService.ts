import type { ScreenArea, WindowSize } from '#platform/windows.types'
import { getWindowApi } from './windowApi'
import { getWindowSize } from './windowPlacement'
import { windowConfig } from './windowConfig'

const { resizeRatio } = windowConfig
/** Time without a size change, in milliseconds, after which the player has finished resizing. */
const RESIZE_DEBOUNCE_MS = 400
/** Minimum size of a table's window, half of its initial size. On a small screen the window can be even smaller. */
const MIN_WINDOW_SIZE = { width: 410, height: 330 }

/** Returns the window size that fits the screen, has a table's aspect ratio and is closest to the player's choice. */
export function fitToAspectRatio(now: WindowSize, before: WindowSize, area: ScreenArea): WindowSize {
  const widest = Math.min(area.widthInfo, area.heightInfo * resizeRatio)
  const isByWidth = Math.abs(now.width - before.width) > Math.abs(now.height - before.height)
  const wanted = isByWidth
    ? Math.max(now.width, MIN_WINDOW_SIZE.width)
    : Math.max(now.height, MIN_WINDOW_SIZE.height) * resizeRatio
  const width = Math.min(wanted, widest)
  return { width, height: width / resizeRatio }
}

/** Restores the aspect ratio of a table's window after the player has resized it. */
class BaseResizeService {
  private lastSize: WindowSize = { width: 0, height: 0 }
  private timer: ReturnType<typeof setTimeout> | undefined

  /** Starts listening for size changes. Returns the function that stops listening. */
  init = () => {
    this.lastSize = getWindowApi().getOuterSize()
    const end = getWindowApi().onResize(() => {
      clearTimeout(this.timer)
      this.timer = setTimeout(this.getWindowRatio, RESIZE_DEBOUNCE_MS)
    })
    return () => {
      clearTimeout(this.timer)
      end()
    }
  }

  private getWindowRatio = () => {
    const own = getWindowApi().getThisWindow()
    if (!own) return
    const now = getWindowApi().getOuterSize()
    const area = getWindowSize()
    const isMaximised = now.width >= area.widthInfo && now.height >= area.heightInfo
    if (!own.keepSize && !isMaximised) {
      const size = fitToAspectRatio(now, this.lastSize, area)
      if (Math.abs(size.width - now.width) > 1 || Math.abs(size.height - now.height) > 1)
        getWindowApi().resize(own, size)
    } else own.keepSize = false
    this.lastSize = now
  }
}

export const resizeService = new BaseResizeService()
