import type { ScreenArea, WindowSize } from '#platform/windows.types'
import { getWindowApi } from './windowApi'
import { getWindowSize } from './windowPlacement'
import { windowConfig } from './windowConfig'

const { resizeRatio } = windowConfig
/** Time without a size change, in milliseconds, after which a resize counts as finished. */
const RESIZE_DEBOUNCE_MS = 400
/** Minimum size of a table's window, half of its initial size. On a small screen the window can be even smaller. */
const MIN_WINDOW_SIZE = { width: 410, height: 330 }

/**
 * Returns a size with a table's aspect ratio that fits the screen. The side that the player has changed more determines
 * the size.
 */
export function fitToAspectRatio(newSize: WindowSize, previousSize: WindowSize, area: ScreenArea): WindowSize {
  const maxWidth = Math.min(area.widthInfo, area.heightInfo * resizeRatio)
  const hasWidthChangedMore =
    Math.abs(newSize.width - previousSize.width) > Math.abs(newSize.height - previousSize.height)
  const desiredWidth = hasWidthChangedMore
    ? Math.max(newSize.width, MIN_WINDOW_SIZE.width)
    : Math.max(newSize.height, MIN_WINDOW_SIZE.height) * resizeRatio
  const width = Math.min(desiredWidth, maxWidth)
  return { width, height: width / resizeRatio }
}

/** Restores the aspect ratio of a table's window after the player has resized it. */
class BaseResizeService {
  private lastSize: WindowSize = { width: 0, height: 0 }
  private timer: ReturnType<typeof setTimeout> | undefined

  /** Starts listening for size changes. Returns the function that stops listening. */
  init = () => {
    this.lastSize = getWindowApi().getOuterSize()
    const removeListener = getWindowApi().onResize(() => {
      clearTimeout(this.timer)
      this.timer = setTimeout(this.getWindowRatio, RESIZE_DEBOUNCE_MS)
    })
    return () => {
      clearTimeout(this.timer)
      removeListener()
    }
  }

  /** Resizes the window to a table's aspect ratio, unless it is maximised or was resized by the app. */
  private getWindowRatio = () => {
    const thisWindow = getWindowApi().getThisWindow()
    if (!thisWindow) return
    const newSize = getWindowApi().getOuterSize()
    const area = getWindowSize()
    const isMaximised = newSize.width >= area.widthInfo && newSize.height >= area.heightInfo
    if (!thisWindow.keepSize && !isMaximised) {
      const size = fitToAspectRatio(newSize, this.lastSize, area)
      if (Math.abs(size.width - newSize.width) > 1 || Math.abs(size.height - newSize.height) > 1)
        getWindowApi().resize(thisWindow, size)
    } else thisWindow.keepSize = false
    this.lastSize = newSize
  }
}

export const resizeService = new BaseResizeService()
