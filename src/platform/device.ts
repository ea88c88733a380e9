import * as Application from 'expo-application'

export const device = {
  /** Version of the installed package; a browser has none. */
  appVersion: Application.nativeApplicationVersion,
  /** The player has just taken the newest version there is. */
  isRenewed: false,
  /** Stays the same until the phone is set up anew. */
  uniqueId: () => Application.getAndroidId(),
}
