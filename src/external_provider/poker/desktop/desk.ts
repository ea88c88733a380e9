import { windows } from '#platform/windows'
import { shellWindows } from './shellWindows'

/** Where the windows are: in a browser, or in the shell of a desktop build. */
export const desk = () => (windows.isShell() ? shellWindows : windows)
