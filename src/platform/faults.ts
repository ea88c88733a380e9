import { log } from '#shared/log'

/**
 * Android ends the app for whatever throws in a timer or at a message, and the player's hand with it; a browser plays on.
 * From now on the phone does so too. What throws before is a start that leads nowhere, and development wants to see all.
 */
export function outliveFaults() {
  if (!__DEV__) ErrorUtils.setGlobalHandler((error) => log('FAULT', error))
}
