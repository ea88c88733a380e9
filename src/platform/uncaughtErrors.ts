import { logWarning } from '#shared/log'

/**
 * Keeps the app running after an uncaught error in a timer or a message handler, as a browser does. Android would close
 * the app, and the player would lose the hand. Call this once the app has started, because after a failed start there
 * is nothing to keep running. Development builds still show every error.
 */
export function logUncaughtErrors() {
  if (!__DEV__) ErrorUtils.setGlobalHandler((error) => logWarning('UNCAUGHT', error))
}
