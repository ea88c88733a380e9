import { loadAnimationDocument } from '#poker/customer_build_config/animations/loadAnimationDocument'
import { GAMES_BACKGROUND } from '#poker/customer_build_config/images/GAMES_BACKGROUND'
import { StaticKey } from './StaticKey'

let loadedBackground: { type: number; animation: object | '' } = { type: -1, animation: '' }

/** Returns the player's chosen table background, or the previous one while the new one is loading. */
export const getTableBackground = () => loadedBackground.animation

/** Loads the chosen table background and returns whether it has changed. An unknown `backGroundType` loads type 4. */
export async function loadTableBackground() {
  const type = StaticKey.THEME_ENGINE_OBJECT.backGroundType
  if (type === loadedBackground.type) return false
  const animation = await loadAnimationDocument(GAMES_BACKGROUND, type in GAMES_BACKGROUND ? type : 4)
  // Discard the animation if the player has chosen another background while it was loading.
  if (!animation || type !== StaticKey.THEME_ENGINE_OBJECT.backGroundType) return false
  loadedBackground = { type, animation }
  return true
}
