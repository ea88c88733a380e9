// Import this folder lazily, and only through this file. If two lazily loaded files shared code, the bundler would move
// that code into the first download.
export { autoLogin } from './autoLogin'
export { loadPlatformStatus } from './loadPlatformStatus'
export { PlatformLogin } from './PlatformLogin'
