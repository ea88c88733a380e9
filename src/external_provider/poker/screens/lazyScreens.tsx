// Lazy-load the poker screens only through this file. Otherwise, code that two lazy-loaded files share would be part of
// the initial download.
export { ChildWindow } from './ChildWindow'
export { GameScreen } from './GameScreen'
