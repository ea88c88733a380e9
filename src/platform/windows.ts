import type { PageWindow, ScreenArea, WindowPlace } from './windows.types'

/** A phone has one window, and so has a service that runs in plain Node. */
export const windows = {
  own: (): PageWindow | undefined => undefined,
  module: () => '',
  openerOf: (_page: PageWindow): PageWindow | undefined => undefined,
  screenArea: (): ScreenArea => ({ widthInfo: 0, heightInfo: 0, x: 0, y: 0 }),
  open: (_module: string, _name: string, _place: WindowPlace): PageWindow | undefined => undefined,
  focus: (_page: PageWindow) => {},
  close: (_page: PageWindow) => {},
  post: (_page: PageWindow, _message: unknown) => {},
  hear: (_take: (message: unknown, from: PageWindow) => void) => (): void => {},
  onGone: (_act: () => void) => (): void => {},
}
