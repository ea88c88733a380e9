import { GAMES_BACKGROUND } from '#poker/customer_build_config/images/GAMES_BACKGROUND'
import { StaticKey } from './StaticKey'

const documents: object[] = Object.values(GAMES_BACKGROUND)

/** The room that the player has chosen; an unknown choice shows the last one. */
export const tableBackground = () =>
  documents[StaticKey.THEME_ENGINE_OBJECT.backGroundType] ?? GAMES_BACKGROUND.gamebg_p_4
