import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'
import { processValues } from '#shared/processValues'
import { ColorPalettesProvider } from './ColorPalettesProvider'
import { SCREEN_NAMES } from './PokerEnums'
import { StaticKey } from './StaticKey'
import { getTableBackground } from './tableBackground'

/**
 * Asks the launcher to draw the background behind the app: an animation, or a plain colour if `animation` is empty.
 * `tint` is the colour of the area behind the phone's status bar. Does nothing in a window without a launcher.
 */
function sendBackgroundToLauncher(animation: object | '', tint?: string) {
  const { isInGameScreen, hideGame } = processValues
  // Don't send the background while a page is open over the game, because it would cover that page.
  if (!isInGameScreen || hideGame) return
  const kind = tint === undefined ? 'updateGameBg' : 'updateGameBgBackDrop'
  ExternalBroadcaster.communicateToOperator(kind, animation, tint)
}

/**
 * Screens with the table background. After the player has left poker, the screen name is empty and the background
 * stays.
 */
const SCREENS_WITH_TABLE_BACKGROUND = ['', SCREEN_NAMES.GAME]
const getScreenBackground = () =>
  SCREENS_WITH_TABLE_BACKGROUND.includes(StaticKey.CURRENT_SCREEN_NAME) ? getTableBackground() : ''

export const showBackdrop = () => sendBackgroundToLauncher(getScreenBackground())

/**
 * Tints the area behind the phone's status bar, which popups and loaders can't cover. `showBackdrop` removes the tint.
 */
export const tintStatusBarArea = (tint: string = ColorPalettesProvider.popups.shadow_bg) =>
  sendBackgroundToLauncher(getScreenBackground(), tint)

/** Shows the plain background when the player leaves the tables. */
export const clearBackdrop = () => sendBackgroundToLauncher('')
