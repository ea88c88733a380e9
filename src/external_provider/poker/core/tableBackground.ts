import { documentOf } from '#poker/customer_build_config/animations/documentOf'
import { GAMES_BACKGROUND } from '#poker/customer_build_config/images/GAMES_BACKGROUND'
import { StaticKey } from './StaticKey'

let room: { type: number; document: object | '' } = { type: -1, document: '' }

/** The room that the player has chosen; while it is being fetched, the one before. */
export const tableBackground = () => room.document

/** Tells whether another room has come. An unknown choice shows the last one. */
export async function fetchTableBackground() {
  const type = StaticKey.THEME_ENGINE_OBJECT.backGroundType
  if (type === room.type) return false
  const document = await documentOf(GAMES_BACKGROUND, type in GAMES_BACKGROUND ? type : 4)
  // The player may have gone on choosing.
  if (!document || type !== StaticKey.THEME_ENGINE_OBJECT.backGroundType) return false
  room = { type, document }
  return true
}
