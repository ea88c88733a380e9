import { desk } from './desk'
import { centred, getWindowSize, placeOf, placeWindow } from './screenRecord'
import { windowConfig, type WindowKind } from './windowConfig'

const { aspectRatio, resizeRatio, windowSize } = windowConfig
const FULL_SIZE = 0.75

/** Opens windows, and gives the own one its size. */
export class WindowHandlerComponent {
  /** Nothing when the browser refuses. */
  openWindows = (kind: WindowKind, name: string) => desk().open(kind, name, placeOf(kind))

  /** The size in which a table opens, with its frame. */
  minimizeWinSize = () => {
    const { w } = windowSize.game
    this.resizeOwn(w, w / resizeRatio)
  }

  maximizeWinSize = () => {
    const width = Math.round(getWindowSize().widthInfo * FULL_SIZE)
    this.resizeOwn(width, width / aspectRatio)
  }

  private resizeOwn(width: number, height: number) {
    const own = desk().own()
    if (own) placeWindow(own, centred(width, height, getWindowSize()))
  }
}

export const windowHandlerComponent = new WindowHandlerComponent()
