import { windows } from '#platform/windows'
import { isDesktopLayer } from './settings'

/**
 * Returns whether this is a window of the desktop version other than the lobby's. Such a window gets its session from
 * the lobby, so it needs neither the sign-in nor the operator's configuration.
 */
export const isChildWindow = () => isDesktopLayer() && windows.getModule() !== ''
