// Import this folder lazily, and only through this file. Otherwise, several lazily loaded files would share code, and
// the bundler would move that code into the app's first download.
export { autoLogin } from './autoLogin'
export { loadPlatformStatus } from './loadPlatformStatus'
export { PlatformLogin } from './PlatformLogin'
