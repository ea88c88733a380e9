const { AndroidConfig, withAndroidManifest, withAndroidStyles } = require('expo/config-plugins')

const { assignStylesValue, getAppThemeGroup } = AndroidConfig.Styles

const withTableSettings = (config) =>
  withAndroidManifest(config, (project) => {
    // In right-to-left languages, Android would mirror the seats, but not the animations that move chips to the seats.
    project.modResults.manifest.application[0].$['android:supportsRtl'] = 'false'
    // Without this, Android restarts the app, even in the middle of a hand, when the font size, the display size or the
    // keyboard changes.
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(project.modResults)
    activity.$['android:configChanges'] += '|navigation|fontScale|density'
    return project
  })

/** Removes the background of Android's navigation bar, which in light mode would be white below a dark table. */
const withTransparentNavigationBar = (config) =>
  withAndroidStyles(config, (project) => {
    project.modResults = assignStylesValue(project.modResults, {
      add: true,
      parent: getAppThemeGroup(),
      name: 'android:enforceNavigationBarContrast',
      value: 'false',
      targetApi: '29',
    })
    return project
  })

/** Adds the Android settings that are missing in `app.json`. */
module.exports = ({ config }) => {
  // Android rejects an update with a lower version code than that of the installed app. Version 1.2.3 becomes 10203.
  const [major, minor, patch] = config.version.split('.').map(Number)
  const versionCode = major * 10_000 + minor * 100 + patch
  return withTransparentNavigationBar(withTableSettings({ ...config, android: { ...config.android, versionCode } }))
}
