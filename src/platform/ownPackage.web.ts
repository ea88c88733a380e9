/** A page is not installed. */
export const ownPackage = {
  name: '',
  versionName: '',
  versionCode: '',
  firstInstallTime: async () => '',
  lastUpdateTime: async () => '',
}
