import type { HostMessage } from './appControl.types'
import { windows } from './windows.web'

/**
 * The browser's version of `appControl`, without a splash screen. `exit` and `onBack` work only in the desktop shell,
 * where closing the window is handled like the back button of a phone.
 */
export const appControl = {
  exit() {
    const thisWindow = windows.getThisWindow()
    if (thisWindow && windows.isInDesktopShell()) windows.close(thisWindow)
  },
  onBack: (handle: () => boolean): (() => void) =>
    windows.isInDesktopShell() ? windows.onLeave((event) => handle() && event.preventDefault()) : () => {},
  hideSplash: () => {},
  /** Vibrates for 400 ms, the default on a phone. */
  vibrate: () => void navigator.vibrate?.(400),
  openUrl: (url: string) => void window.open(url, '_blank', 'noopener,noreferrer'),
  /** Notifies the page that shows the app in a frame. Don't send secrets, because that page can belong to anyone. */
  notifyHost(message: HostMessage) {
    if (window.parent !== window) window.parent.postMessage(message, '*')
  },
  openAppSettings: () => {},
  isInFront: () => document.visibilityState === 'visible',
  onForegroundChange(report: (inFront: boolean) => void) {
    const onChange = () => report(appControl.isInFront())
    document.addEventListener('visibilitychange', onChange)
    return () => document.removeEventListener('visibilitychange', onChange)
  },
}
