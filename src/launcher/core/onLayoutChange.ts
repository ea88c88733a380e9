import { fitGameArea } from '#shared/fitGameArea'
import { gameAreaChanged } from '#shared/responsiveSheet'
import { isDesktopLayer } from '#shared/settings'
import { StaticKey } from './StaticKey'

/** The root's new size gives the game area, on which every size of the launcher rests. */
export function onLayoutChange(layout: { width: number; height: number }) {
  const { isLandscape, ...area } = fitGameArea(layout.width, layout.height)
  Object.assign(StaticKey.GAME_DIMENSION, area)
  StaticKey.IS_LANDSCAPE = isLandscape
  StaticKey.ORIENTATION_TYPE = isLandscape ? 'l' : 'p'
  if (isDesktopLayer()) {
    StaticKey.ORIENTATION_TYPE = StaticKey.IS_DESKTOP_LAYOUT
    StaticKey.IS_DESKTOP = true
  }
  gameAreaChanged()
}
