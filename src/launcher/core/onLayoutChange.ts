import { fitGameArea } from '#shared/fitGameArea'
import { invalidateResponsiveSheets } from '#shared/createResponsiveSheet'
import { isDesktopLayer } from '#shared/settings'
import { StaticKey } from './StaticKey'

/** Recalculates the game area from the root view's new size. Most sizes in the launcher are based on that area. */
export function onLayoutChange(layout: { width: number; height: number }) {
  const { isLandscape, ...area } = fitGameArea(layout.width, layout.height)
  Object.assign(StaticKey.GAME_DIMENSION, area)
  StaticKey.IS_LANDSCAPE = isLandscape
  StaticKey.ORIENTATION_TYPE = isLandscape ? 'l' : 'p'
  if (isDesktopLayer()) {
    StaticKey.ORIENTATION_TYPE = StaticKey.IS_DESKTOP_LAYOUT
    StaticKey.IS_DESKTOP = true
  }
  invalidateResponsiveSheets()
}
