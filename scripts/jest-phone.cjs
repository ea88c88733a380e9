/** Mocks the native modules of React Native and of the libraries. The app's own code runs unchanged. */
const path = require('path')
const resolvePackageFile = (name) => path.resolve(__dirname, '../node_modules', name)

// With this mock, React Native still validates the styles of native animations. Each animation ends in the next task,
// but endless ones never end.
jest.mock('react-native/src/private/specs_DEPRECATED/modules/NativeAnimatedModule', () => ({
  __esModule: true,
  default: new Proxy(
    {
      getValue: (_tag, callback) => callback(0),
      startAnimatingNode: (_id, _tag, { toValue, iterations }, onEnd) =>
        iterations !== -1 && setTimeout(() => onEnd({ finished: true, value: toValue ?? 1 })),
    },
    { get: (mocks, name) => mocks[name] ?? (() => {}) },
  ),
}))
jest.mock('@react-native-async-storage/async-storage', () =>
  jest.requireActual('@react-native-async-storage/async-storage/jest/async-storage-mock'),
)
jest.mock('@react-native-community/netinfo', () => ({
  __esModule: true,
  default: {
    configure() {},
    fetch: async () => ({ isConnected: true }),
    addEventListener: (listener) => (listener({ isConnected: true }), () => {}),
  },
}))
jest.mock('expo-audio', () => ({
  setAudioModeAsync: async () => {},
  createAudioPlayer: () => ({
    addListener() {},
    seekTo: async () => {},
    play() {},
    pause() {},
    remove() {},
    release() {},
  }),
}))
jest.mock('expo-keep-awake', () => {
  const holders = new Set()
  const keepAwake = () => {
    const holder = {}
    holders.add(holder)
    return () => holders.delete(holder)
  }
  return { holders, useKeepAwake: () => jest.requireActual('react').useEffect(keepAwake, []) }
})
global.WebSocket = jest.requireActual(resolvePackageFile('ws/index.js'))
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }))
// The preset reports the app version "mock", for which the server would offer an update.
jest.mock('expo-application', () => ({ nativeApplicationVersion: null }))
jest.mock('expo-intent-launcher', () => ({ startActivityAsync: async () => ({ resultCode: 0 }) }))
