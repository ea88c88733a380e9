import type { HostMessage } from './appControl.types'
import { windows } from './windows.web'

/**
 * What the page may ask of the browser. There is no back button and no splash screen, and only the desktop shell lets a
 * page close its own window: there its closing is asked about like the way back on a phone.
 */
export const appControl = {
  exit() {
    const own = windows.own()
    if (own && windows.isShell()) windows.close(own)
  },
  onBack: (handle: () => boolean): (() => void) =>
    windows.isShell() ? windows.onLeave((event) => handle() && event.preventDefault()) : () => {},
  hideSplash: () => {},
  /** As long as a phone does by itself. */
  vibrate: () => void navigator.vibrate?.(400),
  openUrl: (url: string) => void window.open(url, '_blank', 'noopener,noreferrer'),
  /** An operator may show the app in a frame of his own page. What it is told is no secret, whoever that page belongs to. */
  tellHost(message: HostMessage) {
    if (window.parent !== window) window.parent.postMessage(message, '*')
  },
  openAppSettings: () => {},
  isInFront: () => document.visibilityState === 'visible',
  onForeground(report: (inFront: boolean) => void) {
    const change = () => report(appControl.isInFront())
    document.addEventListener('visibilitychange', change)
    return () => document.removeEventListener('visibilitychange', change)
  },
}
