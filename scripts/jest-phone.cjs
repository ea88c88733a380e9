/** Mocks the native modules of React Native and of the libraries. The app's own code runs unchanged. */
const path = require('path')
const at = (name) => path.resolve(__dirname, '../node_modules', name)

// With this mock, React Native still validates the styles of native animations. The animations end at once, but
// asynchronously.
jest.mock('react-native/src/private/specs_DEPRECATED/modules/NativeAnimatedModule', () => ({
  __esModule: true,
  default: new Proxy(
    {
      getValue: (_tag, tell) => tell(0),
      startAnimatingNode: (_id, _tag, { toValue, iterations }, end) =>
        iterations !== -1 && setTimeout(() => end({ finished: true, value: toValue ?? 1 })),
    },
    { get: (known, name) => known[name] ?? (() => {}) },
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
    addEventListener: (tell) => (tell({ isConnected: true }), () => {}),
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
  const hold = () => {
    const holder = {}
    holders.add(holder)
    return () => holders.delete(holder)
  }
  return { holders, useKeepAwake: () => jest.requireActual('react').useEffect(hold, []) }
})
global.WebSocket = jest.requireActual(at('ws/index.js'))
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }))
// The preset reports the app version "mock", for which the server would offer an update.
jest.mock('expo-application', () => ({ nativeApplicationVersion: null }))
jest.mock('expo-intent-launcher', () => ({ startActivityAsync: async () => ({ resultCode: 0 }) }))
