const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)
// Builds with different `EXPO_PUBLIC_` variables can't share a cache, because their values are compiled into the files.
config.cacheVersion = JSON.stringify(Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_')))
// In the browser, each module is evaluated only when first used, so that the app starts faster.
config.transformer.getTransformOptions = async (_files, { platform }) => {
  const isBrowser = platform === 'web'
  return { transform: { experimentalImportSupport: !isBrowser, inlineRequires: isBrowser } }
}
module.exports = config
