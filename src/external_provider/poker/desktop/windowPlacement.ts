import type { PageWindow, ScreenArea, WindowBounds } from '#platform/windows.types'
import { getWindowApi } from './windowApi'
import { windowConfig, type WindowKind } from './windowConfig'

/** Returns the available screen area. Don't store it, because the player may move the window to another screen. */
export const getWindowSize = (): ScreenArea => getWindowApi().getScreenArea()

/** Returns the position that centres a window of this size on the screen. */
export function getCentredWindowBounds(width: number, height: number, screen: ScreenArea): WindowBounds {
  const left = screen.x + (screen.widthInfo - width) / 2
  const top = screen.y + (screen.heightInfo - height) / 2
  return { width, height, left, top }
}

export function getInitialWindowBounds(kind: WindowKind): WindowBounds {
  const { w, h } = windowConfig.windowSize[kind]
  return getCentredWindowBounds(w, h, getWindowSize())
}

/** Resizes a window, then moves it. The move is delayed, because browsers ignore a move immediately after a resize. */
export function placeWindow(page: PageWindow, { left, top, ...size }: WindowBounds) {
  getWindowApi().resize(page, size)
  setTimeout(() => getWindowApi().move(page, left, top))
}
