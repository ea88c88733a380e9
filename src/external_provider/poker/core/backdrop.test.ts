import { ModuleCommunicator, type OperatorMessage } from '#shared/bridge/ModuleCommunicator'
import { processValues } from '#shared/processValues'
import { clearBackdrop, dimBackdrop, showBackdrop } from './backdrop'
import { StaticKey } from './StaticKey'
import { fetchTableBackground, tableBackground } from './tableBackground'

beforeAll(fetchTableBackground)

test.each([
  ['at a table', 'game', {}, ['its room', 'its room, dimmed', 'plain']],
  ['once the session is over', '', {}, ['its room', 'its room, dimmed', 'plain']],
  ['in the lobby', 'lobby', {}, ['plain', 'plain, dimmed', 'plain']],
  ['behind a page of the launcher', 'game', { hideGame: true }, []],
  ['in a window without a launcher', 'game', { isInGameScreen: false }, []],
])('%s the launcher is asked to paint what belongs there', (_where, screen, launcher, painted) => {
  StaticKey.CURRENT_SCREEN_NAME = screen
  Object.assign(processValues, { isInGameScreen: true, hideGame: false }, launcher)
  const asked: string[] = []
  const hear = ({ navigateLink, otherData }: OperatorMessage) =>
    asked.push(`${navigateLink === tableBackground() ? 'its room' : 'plain'}${otherData ? ', dimmed' : ''}`)
  ModuleCommunicator.MODULE_EMITTER.on('sendUrlInfo', hear)
  showBackdrop()
  dimBackdrop()
  clearBackdrop()
  ModuleCommunicator.MODULE_EMITTER.off('sendUrlInfo', hear)
  expect(asked).toEqual(painted)
})
