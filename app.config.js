const { AndroidConfig, withAndroidManifest, withAndroidStyles } = require('expo/config-plugins')

const { assignStylesValue, getAppThemeGroup } = AndroidConfig.Styles

const withManifestSettings = (config) =>
  withAndroidManifest(config, (project) => {
    // In right-to-left languages, Android would mirror the seats, but not the animations that move chips to the seats.
    project.modResults.manifest.application[0].$['android:supportsRtl'] = 'false'
    // Otherwise, Android would restart the screen, even in the middle of a hand, when the player changes the font or
    // display size or connects a keyboard.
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
  return withTransparentNavigationBar(withManifestSettings({ ...config, android: { ...config.android, versionCode } }))
}
