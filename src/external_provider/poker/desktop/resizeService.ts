import type { ScreenArea, WindowSize } from '#platform/windows.types'
import { desk } from './desk'
import { getWindowSize } from './screenRecord'
import { windowConfig } from './windowConfig'

const { resizeRatio } = windowConfig
/** While the player drags its edge the window is left alone. */
const QUIET_MS = 400
/** Half the size in which a table opens; on a smaller screen as much as there is. */
const SMALLEST = { width: 410, height: 330 }

/** The size in a table's proportions that comes closest to what the player has made of the window. */
export function inShape(now: WindowSize, before: WindowSize, area: ScreenArea): WindowSize {
  const widest = Math.min(area.widthInfo, area.heightInfo * resizeRatio)
  const isByWidth = Math.abs(now.width - before.width) > Math.abs(now.height - before.height)
  const wanted = isByWidth ? Math.max(now.width, SMALLEST.width) : Math.max(now.height, SMALLEST.height) * resizeRatio
  const width = Math.min(wanted, widest)
  return { width, height: width / resizeRatio }
}

/** Keeps the window of a table in its proportions when the player changes its size. */
class BaseResizeService {
  private latest: WindowSize = { width: 0, height: 0 }
  private timer: ReturnType<typeof setTimeout> | undefined

  /** Gives the function that ends it. */
  init = () => {
    this.latest = desk().outerSize()
    const end = desk().onResize(() => {
      clearTimeout(this.timer)
      this.timer = setTimeout(this.getWindowRatio, QUIET_MS)
    })
    return () => {
      clearTimeout(this.timer)
      end()
    }
  }

  private getWindowRatio = () => {
    const own = desk().own()
    if (!own) return
    const now = desk().outerSize()
    const area = getWindowSize()
    const isMaximised = now.width >= area.widthInfo && now.height >= area.heightInfo
    if (!own.keepSize && !isMaximised) {
      const size = inShape(now, this.latest, area)
      if (Math.abs(size.width - now.width) > 1 || Math.abs(size.height - now.height) > 1) desk().resize(own, size)
    } else own.keepSize = false
    this.latest = now
  }
}

export const resizeService = new BaseResizeService()
