import { getWindowApi } from './windowApi'
import { getCentredWindowBounds, getWindowSize, getInitialWindowBounds, placeWindow } from './windowPlacement'
import { windowConfig, type WindowKind } from './windowConfig'

const { aspectRatio, resizeRatio, windowSize } = windowConfig
const FULL_SIZE_FRACTION = 0.75

/** Opens windows, and resizes the current one. */
export class WindowHandlerComponent {
  /** Opens a window. Returns `undefined` if the browser blocks it. */
  openWindows = (kind: WindowKind, name: string) => getWindowApi().open(kind, name, getInitialWindowBounds(kind))

  /** Resizes the current window to the initial size of a table window, frame included. */
  minimizeWinSize = () => {
    const { w } = windowSize.game
    this.resizeCurrentWindow(w, w / resizeRatio)
  }

  /** Resizes the current window to three quarters of the screen's width. */
  maximizeWinSize = () => {
    const width = Math.round(getWindowSize().widthInfo * FULL_SIZE_FRACTION)
    this.resizeCurrentWindow(width, width / aspectRatio)
  }

  private resizeCurrentWindow(width: number, height: number) {
    const thisWindow = getWindowApi().getThisWindow()
    if (thisWindow) placeWindow(thisWindow, getCentredWindowBounds(width, height, getWindowSize()))
  }
}

export const windowHandlerComponent = new WindowHandlerComponent()
