// Whoever fetches a screen of the poker layer asks here: parts of two lazy files would all come with the first load.
export { ChildWindow } from './ChildWindow'
export { GameScreen } from './GameScreen'
