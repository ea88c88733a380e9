import { windows } from '#platform/windows'
import { placeOf } from './screenRecord'
import type { WindowKind } from './windowConfig'

/** Opens windows and gives them their size. */
export class WindowHandlerComponent {
  /** Nothing when the browser refuses. */
  openWindows = (kind: WindowKind, name: string) => windows.open(kind, name, placeOf(kind))
}

export const windowHandlerComponent = new WindowHandlerComponent()
