import * as Application from 'expo-application'

export const device = {
  /** Version of the installed app; null in a browser. */
  appVersion: Application.nativeApplicationVersion,
  /** True if the player has reloaded the page, which is then the newest version. Never true on a phone. */
  isReloaded: false,
  /** Returns an id that stays the same until the phone is reset to factory settings. */
  getUniqueId: () => Application.getAndroidId(),
}
