export type GameArea = { x: number; y: number; width: number; height: number; isLandscape: boolean }

const GAME_ASPECT_RATIO = 2.1653333333333333

/** Returns the largest centred box for a table on desktop, which is always in landscape. */
export function fitTableArea(width: number, height: number, aspectRatio: number): GameArea {
  const fittedWidth = Math.min(width, height * aspectRatio)
  const box = { width: fittedWidth, height: fittedWidth / aspectRatio }
  return { x: (width - box.width) / 2, y: (height - box.height) / 2, ...box, isLandscape: true }
}

/** Returns the largest centred box with the game's aspect ratio. A square layout counts as portrait. */
export function fitGameArea(width: number, height: number): GameArea {
  const isLandscape = width > height
  const longSide = isLandscape ? width : height
  const shortSide = isLandscape ? height : width
  const fittedLong = Math.min(longSide, shortSide * GAME_ASPECT_RATIO)
  const fittedShort = fittedLong < longSide ? shortSide : longSide / GAME_ASPECT_RATIO
  const box = isLandscape ? { width: fittedLong, height: fittedShort } : { width: fittedShort, height: fittedLong }
  return { x: (width - box.width) / 2, y: (height - box.height) / 2, ...box, isLandscape }
}
