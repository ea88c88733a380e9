const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)
// The kind of build and its addresses are written into the transformed files: those of another build must not be reused.
config.cacheVersion = JSON.stringify(Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_')))
module.exports = config
