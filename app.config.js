const { withAndroidManifest } = require('expo/config-plugins')

/** What Android wants to know beyond `app.json`. */
module.exports = ({ config }) => {
  // A package with a lower number can't replace an installed one: 1.2.3 is 10203.
  const [major, minor, patch] = config.version.split('.').map(Number)
  const versionCode = major * 10_000 + minor * 100 + patch
  return withAndroidManifest({ ...config, android: { ...config.android, versionCode } }, (project) => {
    // Mirrored places would part the chips, whose ways are not mirrored, from their seats.
    project.modResults.manifest.application[0].$['android:supportsRtl'] = 'false'
    return project
  })
}
