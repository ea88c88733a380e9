import * as Application from 'expo-application'

const createDateReader = (read: () => Promise<Date>) => async () => (await read()).toUTCString()

/** Name, version and dates of the installed app. */
export const installedApp = {
  name: Application.applicationId ?? '',
  versionName: Application.nativeApplicationVersion ?? '',
  versionCode: Application.nativeBuildVersion ?? '',
  firstInstallTime: createDateReader(Application.getInstallationTimeAsync),
  lastUpdateTime: createDateReader(Application.getLastUpdateTimeAsync),
}
