const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)
// The kind of build and its addresses are written into the transformed files: those of another build must not be reused.
config.cacheVersion = JSON.stringify(Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_')))
// The browser runs a file of the program when it is first needed: a slow phone begins in half the time.
config.transformer.getTransformOptions = async (_files, { platform }) => {
  const isBrowser = platform === 'web'
  return { transform: { experimentalImportSupport: !isBrowser, inlineRequires: isBrowser } }
}
module.exports = config
