import type { LeaveEvent, PageWindow, ScreenArea, WindowBounds, WindowSize } from './windows.types'

/** Does nothing on a phone or in plain Node, where there is only one window. */
export const windows = {
  getThisWindow: (): PageWindow | undefined => undefined,
  isInDesktopShell: () => false,
  getModule: () => '',
  getWindowUrl: (_module: string) => '',
  setName: (_name: string) => {},
  getOpener: (_page: PageWindow): PageWindow | undefined => undefined,
  hasFoundLobby: (_page: PageWindow) => false,
  getScreenArea: (): ScreenArea => ({ widthInfo: 0, heightInfo: 0, x: 0, y: 0 }),
  open: (_module: string, _windowName: string, _bounds: WindowBounds): PageWindow | undefined => undefined,
  setTitle: (_title: string) => {},
  bringForward: (_page: PageWindow) => {},
  close: (_page: PageWindow) => {},
  sendMessage: (_page: PageWindow, _message: unknown) => {},
  onMessage: (_handler: (message: unknown, from: PageWindow) => void) => (): void => {},
  /** Returns the window's size including its frame. */
  getOuterSize: (): WindowSize => ({ width: 0, height: 0 }),
  resize: (_page: PageWindow, _size: WindowSize) => {},
  move: (_page: PageWindow, _left: number, _top: number) => {},
  onResize: (_handler: () => void) => (): void => {},
  onLeave: (_handler: (event: LeaveEvent) => void) => (): void => {},
  isInFront: () => true,
  onPlayerActivity: (_handler: (isTyping: boolean) => void) => (): void => {},
  onBroughtForward: (_handler: () => void) => (): void => {},
  onNextMouseMove: (_handler: () => void) => {},
  onPageHide: (_handler: () => void) => (): void => {},
}
