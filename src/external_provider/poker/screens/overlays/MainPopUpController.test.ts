import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { StaticKey } from '#poker/core/StaticKey'
import { emptyActiveTables } from '#poker/services/table/openTables/activeTables'
import { offer, popupTexts, showMessage, tell } from '#poker/services/tell'
import { ModuleCommunicator, type OperatorMessage } from '#shared/bridge/ModuleCommunicator'
import { processValues } from '#shared/processValues'
import { MainPopUpController, sessionErrorText } from './MainPopUpController'

let popUps: MainPopUpController
let end: () => void
let toLauncher: string[]
const shown = () => popUps.view.current

beforeEach(() => {
  jest.useFakeTimers()
  void StaticKey.languageChangeUpdate()
  popUps = new MainPopUpController()
  end = popUps.start()
  toLauncher = []
  ModuleCommunicator.MODULE_EMITTER.on('sendUrlInfo', (message: OperatorMessage) => {
    toLauncher.push(message.navigationType)
  })
})
afterEach(() => {
  end()
  ModuleCommunicator.MODULE_EMITTER.removeAllListeners()
})

test('a loader that nobody ends goes after half a minute, and a message says so', () => {
  tell('LOADER_ANIMATE_EVENT', { status: true, text: 'Loading game' })
  expect(shown()).toMatchObject({ loading: true, loaderText: 'Loading game' })
  jest.advanceTimersByTime(30_000)
  expect(shown()).toMatchObject({ loading: false, message: { message: popupTexts().server_error_txt } })
})

test('"Reconnecting..." stays for as long as it takes, whatever loaders come and go', () => {
  tell('SHOW_DISCONNECTION_POPUP', true, '')
  tell('LOADER_ANIMATE_EVENT', { status: true })
  tell('LOADER_ANIMATE_EVENT', { status: false })
  jest.advanceTimersByTime(100_000)
  expect(shown()).toMatchObject({ loading: false, showDisconnectPopup: true })
  tell('LOADER_ANIMATE_EVENT', { status: true })
  tell('SHOW_DISCONNECTION_POPUP', false)
  expect(shown()).toMatchObject({ loading: true, showDisconnectPopup: false })
})

test('the connection that goes with a session does not take the reason away, and no earlier message covers it', () => {
  tell('SHOW_DISCONNECTION_POPUP', true, '')
  showMessage('Your table is waiting for you.')
  tell('SHOW_ERROR_MESSAGE_POPUP', { action: 'LogoutResponse', status: 2 })
  tell('SHOW_DISCONNECTION_POPUP', false)
  // A tournament's page tries its line once more, and is turned away.
  tell('SHOW_ERROR_MESSAGE_POPUP', 'Invalid Session')
  expect(shown()).toMatchObject({
    loading: false,
    sessionExpiry: true,
    sessionText: popupTexts().already_login_session,
    message: undefined,
  })
  expect(processValues.isLogOut).toBe(true)
  expect(toLauncher).toContain('appLoaded')
})

test('"Okay" closes a message and only then tries again', () => {
  const again = jest.fn(() => expect(shown().message).toBeUndefined())
  showMessage('Communication problem', again)
  expect(toLauncher).toEqual(['appLoaded'])
  popUps.closePopup()
  expect(again).toHaveBeenCalledTimes(1)
})

test('an offer that is taken back goes, and no other message with it', () => {
  const takeBack = offer('Your table is waiting for you.', 'Open table', () => {})
  showMessage('Maximum Tables Reached')
  takeBack()
  expect(shown().message).toMatchObject({ status: true, message: 'Maximum Tables Reached' })
  offer('Your table is waiting for you.', 'Open table', () => {})()
  expect(shown().message?.status).toBe(false)
  // The download of an update says nothing once it has ended.
  showMessage('Download In Progress 99%')
  tell('SHOW_MESSAGE', { status: false, message: '' })
  expect(shown().message?.status).toBe(false)
})

test('one press on the tile of the table that asks takes the message away, and the question below it', () => {
  const asked = jest.spyOn(StaticKey.GLOBAL_EMITTER, 'emit')
  showMessage('Maximum Tables Reached')
  popUps.goToTable({ boardId: '7' } as ActiveTableModel)
  expect(shown().message).toBeUndefined()
  expect(asked).toHaveBeenCalledWith('showGameCommonPopup', 0, { boardId: '7' })
  asked.mockRestore()
  emptyActiveTables()
})

test('the reason of an ended session comes in many forms', () => {
  const { Invalid_Session, already_login_session, server_error_txt } = popupTexts()
  const reasons: [unknown, string | undefined][] = [
    ['Error: Invalid Session', Invalid_Session],
    ['Session expired: please log in again', 'Session expired: please log in again'],
    [{ status: 2 }, already_login_session],
    [{ status: 4, data: { classObj: { errorMessage: 'Busy' } } }, server_error_txt],
    [{ err: null, data: { classObj: { errorMessage: 'Your account is closed' } } }, 'Your account is closed'],
    [{ data: { classObj: { errorMessage: '' } } }, Invalid_Session],
    [undefined, Invalid_Session],
  ]
  for (const [reason, text] of reasons) expect(sessionErrorText(reason)).toBe(text)
})
