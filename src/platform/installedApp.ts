import * as Application from 'expo-application'

const createUtcDateReader = (read: () => Promise<Date>) => async () => (await read()).toUTCString()

/** Name, version and dates of the installed app. */
export const installedApp = {
  name: Application.applicationId ?? '',
  versionName: Application.nativeApplicationVersion ?? '',
  versionCode: Application.nativeBuildVersion ?? '',
  firstInstallTime: createUtcDateReader(Application.getInstallationTimeAsync),
  lastUpdateTime: createUtcDateReader(Application.getLastUpdateTimeAsync),
}
