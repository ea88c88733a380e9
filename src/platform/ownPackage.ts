import * as Application from 'expo-application'

const timeOf = (read: () => Promise<Date>) => async () => (await read()).toUTCString()

/** What the phone tells of the installed app. */
export const ownPackage = {
  name: Application.applicationId ?? '',
  versionName: Application.nativeApplicationVersion ?? '',
  versionCode: Application.nativeBuildVersion ?? '',
  firstInstallTime: timeOf(Application.getInstallationTimeAsync),
  lastUpdateTime: timeOf(Application.getLastUpdateTimeAsync),
}
