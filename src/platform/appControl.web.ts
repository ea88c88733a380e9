/** What the page may ask of the browser. There is no back button, no splash screen and no way to close the page. */
export const appControl = {
  exit: () => {},
  onBack: (_handle: () => boolean) => (): void => {},
  hideSplash: () => {},
  vibrate: () => void navigator.vibrate?.(200),
  openUrl: (url: string) => void window.open(url, '_blank', 'noopener,noreferrer'),
  openAppSettings: () => {},
  onForeground(report: (inFront: boolean) => void) {
    const change = () => report(document.visibilityState === 'visible')
    document.addEventListener('visibilitychange', change)
    return () => document.removeEventListener('visibilitychange', change)
  },
}
