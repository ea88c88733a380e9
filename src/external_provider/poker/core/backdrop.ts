import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'
import { processValues } from '#shared/processValues'
import { ColorPalettesProvider } from './ColorPalettesProvider'
import { SCREEN_NAMES } from './PokerEnums'
import { StaticKey } from './StaticKey'
import { tableBackground } from './tableBackground'

/**
 * What lies behind the screen in front: at a table the room that the player has chosen, elsewhere the game's plain colour.
 * The launcher paints it, behind the whole app; a window without a launcher around it has none to ask.
 */
function paint(document: object | '', tint?: string) {
  const { isInGameScreen, hideGame } = processValues
  // A page that is open over the game would be painted over.
  if (!isInGameScreen || hideGame) return
  const kind = tint === undefined ? 'updateGameBg' : 'updateGameBgBackDrop'
  ExternalBroadcaster.communicateToOperator(kind, document, tint)
}

/** With a session its tables go, and no screen is left: the room stays under the news of it. */
const IN_ROOM = ['', SCREEN_NAMES.GAME]
const ofScreen = () => (IN_ROOM.includes(StaticKey.CURRENT_SCREEN_NAME) ? tableBackground() : '')

export const showBackdrop = () => paint(ofScreen())

/** Something lies over the screen and darkens it. Only the strip behind the phone's status bar is left to the launcher. */
export const dimBackdrop = (tint: string = ColorPalettesProvider.popups.shadow_bg) => paint(ofScreen(), tint)

/** The player is leaving the tables. */
export const clearBackdrop = () => paint('')
