// Whoever needs something of this road asks here: parts of two lazy files would all come with the first load.
export { autoLogin } from './autoLogin'
export { takeNews } from './takeNews'
export { PlatformLogin } from './PlatformLogin'
