import type { LeaveEvent, PageWindow, ScreenArea, WindowPlace, WindowSize } from './windows.types'

/** A phone has one window, and so has a service that runs in plain Node. */
export const windows = {
  own: (): PageWindow | undefined => undefined,
  isShell: () => false,
  module: () => '',
  addressOf: (_module: string) => '',
  rename: (_name: string) => {},
  openerOf: (_page: PageWindow): PageWindow | undefined => undefined,
  screenArea: (): ScreenArea => ({ widthInfo: 0, heightInfo: 0, x: 0, y: 0 }),
  open: (_module: string, _name: string, _place: WindowPlace): PageWindow | undefined => undefined,
  setTitle: (_title: string) => {},
  focus: (_page: PageWindow) => {},
  bringForward: (_page: PageWindow) => {},
  close: (_page: PageWindow) => {},
  post: (_page: PageWindow, _message: unknown) => {},
  hear: (_take: (message: unknown, from: PageWindow) => void) => (): void => {},
  /** With its frame. */
  outerSize: (): WindowSize => ({ width: 0, height: 0 }),
  resize: (_page: PageWindow, _size: WindowSize) => {},
  move: (_page: PageWindow, _left: number, _top: number) => {},
  onResize: (_act: () => void) => (): void => {},
  onLeave: (_ask: (event: LeaveEvent) => void) => (): void => {},
  isInFront: () => true,
  onVisit: (_act: (isTyping: boolean) => void) => (): void => {},
  onRaised: (_act: () => void) => (): void => {},
  onNextMove: (_act: () => void) => {},
  onGone: (_act: () => void) => (): void => {},
}
