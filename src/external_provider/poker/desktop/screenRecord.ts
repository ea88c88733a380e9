import type { PageWindow, ScreenArea, WindowPlace } from '#platform/windows.types'
import { desk } from './desk'
import { windowConfig, type WindowKind } from './windowConfig'

/** The area is asked for anew each time: the player may have moved the lobby to another screen. */
export const getWindowSize = (): ScreenArea => desk().screenArea()

/** A window of that size in the middle of the screen. */
export function centred(width: number, height: number, screen: ScreenArea): WindowPlace {
  const left = screen.x + (screen.widthInfo - width) / 2
  const top = screen.y + (screen.heightInfo - height) / 2
  return { width, height, left, top }
}

export function placeOf(kind: WindowKind): WindowPlace {
  const { w, h } = windowConfig.windowSize[kind]
  return centred(w, h, getWindowSize())
}

/** A browser forgets a move that comes with a new size. */
export function placeWindow(page: PageWindow, { left, top, ...size }: WindowPlace) {
  desk().resize(page, size)
  setTimeout(() => desk().move(page, left, top))
}
