const { AndroidConfig, withAndroidManifest, withAndroidStyles } = require('expo/config-plugins')

const { assignStylesValue, getAppThemeGroup } = AndroidConfig.Styles

const withSteadyTables = (config) =>
  withAndroidManifest(config, (project) => {
    // Mirrored places would part the chips, whose ways are not mirrored, from their seats.
    project.modResults.manifest.application[0].$['android:supportsRtl'] = 'false'
    // Another display or font size or a keyboard that is switched on would start the app anew, in the middle of a hand.
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(project.modResults)
    activity.$['android:configChanges'] += '|navigation|fontScale|density'
    return project
  })

/** A phone with bright settings would lay a white veil behind its own buttons, below a table that is dark. */
const withoutVeil = (config) =>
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

/** What Android wants to know beyond `app.json`. */
module.exports = ({ config }) => {
  // A package with a lower number can't replace an installed one: 1.2.3 is 10203.
  const [major, minor, patch] = config.version.split('.').map(Number)
  const versionCode = major * 10_000 + minor * 100 + patch
  return withoutVeil(withSteadyTables({ ...config, android: { ...config.android, versionCode } }))
}
