import { ModuleCommunicator, type OperatorMessage } from '#shared/bridge/ModuleCommunicator'
import { processValues } from '#shared/processValues'
import { clearBackdrop, dimBackdrop, showBackdrop } from './backdrop'
import { StaticKey } from './StaticKey'
import { loadTableBackground, getTableBackground } from './tableBackground'

beforeAll(loadTableBackground)

test.each([
  ['at a table', 'game', {}, ['chosen background', 'chosen background, dimmed', 'plain']],
  ['after the session has ended', '', {}, ['chosen background', 'chosen background, dimmed', 'plain']],
  ['in the lobby', 'lobby', {}, ['plain', 'plain, dimmed', 'plain']],
  ['behind a page of the launcher', 'game', { hideGame: true }, []],
  ['in a window without a launcher', 'game', { isInGameScreen: false }, []],
])('the launcher is asked to draw the right background %s', (_where, screen, launcherState, expectedBackgrounds) => {
  StaticKey.CURRENT_SCREEN_NAME = screen
  Object.assign(processValues, { isInGameScreen: true, hideGame: false }, launcherState)
  const drawnBackgrounds: string[] = []
  const recordBackground = ({ navigateLink, otherData }: OperatorMessage) =>
    drawnBackgrounds.push(
      `${navigateLink === getTableBackground() ? 'chosen background' : 'plain'}${otherData ? ', dimmed' : ''}`,
    )
  ModuleCommunicator.MODULE_EMITTER.on('sendUrlInfo', recordBackground)
  showBackdrop()
  dimBackdrop()
  clearBackdrop()
  ModuleCommunicator.MODULE_EMITTER.off('sendUrlInfo', recordBackground)
  expect(drawnBackgrounds).toEqual(expectedBackgrounds)
})
