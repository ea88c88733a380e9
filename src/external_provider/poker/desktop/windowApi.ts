import { windows } from '#platform/windows'
import { shellWindows } from './shellWindows'

/** Returns the functions that control windows, either for the browser or for the desktop shell. */
export const getWindowApi = () => (windows.isInDesktopShell() ? shellWindows : windows)
