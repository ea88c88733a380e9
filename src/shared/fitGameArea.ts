export type GameArea = { x: number; y: number; width: number; height: number; isLandscape: boolean }

const LONG_TO_SHORT = 2.1653333333333333

/** The largest centred box of a table at a desk, which is always wider than high. */
export function fitTableArea(width: number, height: number, aspectRatio: number): GameArea {
  const fitted = Math.min(width, height * aspectRatio)
  const box = { width: fitted, height: fitted / aspectRatio }
  return { x: (width - box.width) / 2, y: (height - box.height) / 2, ...box, isLandscape: true }
}

/** The largest centred box of the game's proportions; a square layout counts as portrait. */
export function fitGameArea(width: number, height: number): GameArea {
  const isLandscape = width > height
  const long = isLandscape ? width : height
  const short = isLandscape ? height : width
  const fittedLong = Math.min(long, short * LONG_TO_SHORT)
  const fittedShort = fittedLong < long ? short : long / LONG_TO_SHORT
  const box = isLandscape ? { width: fittedLong, height: fittedShort } : { width: fittedShort, height: fittedLong }
  return { x: (width - box.width) / 2, y: (height - box.height) / 2, ...box, isLandscape }
}
