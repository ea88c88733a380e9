/** All empty, because a page isn't installed. */
export const installedApp = {
  name: '',
  versionName: '',
  versionCode: '',
  firstInstallTime: async () => '',
  lastUpdateTime: async () => '',
}
