/*
 * Checks which backgrounds the launcher is asked to draw, by recording the `sendUrlInfo` messages
 * that the three backdrop functions emit. Each case first sets the screen name and the launcher's
 * flags, which are shared state.
 */
import { ModuleCommunicator, type OperatorMessage } from '#shared/bridge/ModuleCommunicator'
import { processValues } from '#shared/processValues'
import { clearBackdrop, tintStatusBarArea, showBackdrop } from './backdrop'
import { StaticKey } from './StaticKey'
import { loadTableBackground, getTableBackground } from './tableBackground'

beforeAll(loadTableBackground)

// An empty list means that none of the three calls sends a message.
test.each([
  ['at a table', 'game', {}, ['chosen background', 'chosen background, tinted status bar', 'plain']],
  ['after the session has ended', '', {}, ['chosen background', 'chosen background, tinted status bar', 'plain']],
  ['in the lobby', 'lobby', {}, ['plain', 'plain, tinted status bar', 'plain']],
  ['behind a page of the launcher', 'game', { hideGame: true }, []],
  ['in a window without a launcher', 'game', { isInGameScreen: false }, []],
])('the launcher is asked to draw the right background %s', (_where, screen, launcherState, expectedBackgrounds) => {
  StaticKey.CURRENT_SCREEN_NAME = screen
  // The defaults come first, so they undo the flags of the previous case before `launcherState`
  // overrides them.
  Object.assign(processValues, { isInGameScreen: true, hideGame: false }, launcherState)
  const drawnBackgrounds: string[] = []
  const recordBackground = ({ navigateLink, otherData }: OperatorMessage) =>
    drawnBackgrounds.push(
      `${navigateLink === getTableBackground() ? 'chosen background' : 'plain'}${otherData ? ', tinted status bar' : ''}`,
    )
  ModuleCommunicator.MODULE_EMITTER.on('sendUrlInfo', recordBackground)
  showBackdrop()
  tintStatusBarArea()
  clearBackdrop()
  // `off` needs the same function that was passed to `on`. Messages must arrive synchronously,
  // because later ones aren't recorded.
  ModuleCommunicator.MODULE_EMITTER.off('sendUrlInfo', recordBackground)
  expect(drawnBackgrounds).toEqual(expectedBackgrounds)
})
