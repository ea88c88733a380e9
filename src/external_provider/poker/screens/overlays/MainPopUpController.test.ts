import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import type { TournamentRecord } from '#poker/core/lobbyModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { SessionEndReason } from '#poker/core/PokerEvents'
import { StaticKey } from '#poker/core/StaticKey'
import { clearActiveTables } from '#poker/services/table/openTables/activeTables'
import { offerTournamentWindow } from '#poker/services/tournament/tournamentWindow'
import { showActionPrompt, getPopupTranslations, showMessage, emitPokerEvent } from '#poker/services/uiEvents'
import { ModuleCommunicator } from '#shared/bridge/ModuleCommunicator'
import { deviceStorage } from '#shared/deviceStorage'
import { processValues } from '#shared/processValues'
import { MainPopUpController, getSessionErrorText } from './MainPopUpController'

let popUps: MainPopUpController
let end: () => void
let launcherMessages: string[]
const getView = () => popUps.view.current

beforeEach(() => {
  jest.useFakeTimers()
  void StaticKey.languageChangeUpdate()
  popUps = new MainPopUpController()
  end = popUps.start()
  launcherMessages = []
  ModuleCommunicator.MODULE_EMITTER.on('sendUrlInfo', (message) => {
    launcherMessages.push(message.navigationType)
  })
})
afterEach(() => {
  end()
  ModuleCommunicator.MODULE_EMITTER.removeAllListeners()
})

test('a loader that is never hidden is replaced by an error message after 30 seconds', () => {
  emitPokerEvent('LOADER_ANIMATE_EVENT', { status: true, text: 'Loading game' })
  expect(getView()).toMatchObject({ loading: true, loaderText: 'Loading game' })
  jest.advanceTimersByTime(30_000)
  expect(getView()).toMatchObject({ loading: false, message: { message: getPopupTranslations().server_error_txt } })
})

test('"Reconnecting..." has no time limit and does not depend on the loader', () => {
  emitPokerEvent('SHOW_DISCONNECTION_POPUP', true, '')
  emitPokerEvent('LOADER_ANIMATE_EVENT', { status: true })
  emitPokerEvent('LOADER_ANIMATE_EVENT', { status: false })
  jest.advanceTimersByTime(100_000)
  expect(getView()).toMatchObject({ loading: false, showDisconnectPopup: true })
  emitPokerEvent('LOADER_ANIMATE_EVENT', { status: true })
  emitPokerEvent('SHOW_DISCONNECTION_POPUP', false)
  expect(getView()).toMatchObject({ loading: true, showDisconnectPopup: false })
})

test('the reason why a session ended stays visible, and earlier messages do not cover it', () => {
  // Node has no browser storage, and newer versions print a warning when it is used.
  jest.spyOn(deviceStorage, 'setData').mockResolvedValue()
  emitPokerEvent('SHOW_DISCONNECTION_POPUP', true, '')
  showMessage('Your table is waiting for you.')
  emitPokerEvent('SHOW_ERROR_MESSAGE_POPUP', { status: 2 })
  emitPokerEvent('SHOW_DISCONNECTION_POPUP', false)
  // Simulate a tournament page that is rejected when it tries to reconnect.
  emitPokerEvent('SHOW_ERROR_MESSAGE_POPUP', 'Invalid Session')
  expect(getView()).toMatchObject({
    loading: false,
    sessionExpiry: true,
    sessionText: getPopupTranslations().already_login_session,
    message: undefined,
  })
  expect(processValues.isLogOut).toBe(true)
  expect(launcherMessages).toEqual(expect.arrayContaining(['appLoaded', 'closeWindowLink']))
})

test('a message hides the loaders that cover it while the lobby is loading', () => {
  const onLobbyLoader = jest.fn()
  StaticKey.GLOBAL_EMITTER.once(PokerEventNames.LOBBY_SHIMMER_LOADER, onLobbyLoader)
  showActionPrompt('A table waits', 'Open table', () => {})
  expect(onLobbyLoader).toHaveBeenCalledWith(false)
  expect(launcherMessages).toContain('appLoaded')
})

test('"Okay" closes a message before it retries', () => {
  const onRetry = jest.fn(() => expect(getView().message).toBeUndefined())
  showMessage('Communication problem', onRetry)
  expect(launcherMessages).toEqual(['appLoaded'])
  popUps.closePopup()
  expect(onRetry).toHaveBeenCalledTimes(1)
})

test('messages that must be answered return when a newer one is closed, except for those that are withdrawn', () => {
  const getText = () => getView().message?.message
  const onRetry = jest.fn()
  showMessage('No lobby', onRetry)
  const withdrawOffer = showActionPrompt('A table waits', 'Open table', () => {})
  showMessage('Maximum Tables Reached')
  showMessage('Not enough money')
  withdrawOffer()
  expect(getText()).toBe('Not enough money')
  popUps.closePopup()
  expect([getText(), onRetry.mock.calls]).toEqual(['No lobby', []])
  popUps.closePopup()
  expect([getText(), onRetry.mock.calls]).toEqual([undefined, [[]]])
})

test('a message that is already open is not shown twice, and its newest buttons count', () => {
  const [onFirst, onSecond] = [jest.fn(), jest.fn()]
  showMessage('No lobby', onFirst)
  showActionPrompt('A table waits', 'Open table', () => {})
  showMessage('No lobby', onSecond)
  showMessage('No lobby')
  popUps.closePopup()
  popUps.postponeMessage()
  expect([getView().message, onFirst.mock.calls, onSecond.mock.calls]).toEqual([undefined, [], [[]]])
})

test('a newer offer to open a tournament replaces the old one, because all tournaments share one window', () => {
  for (const tournamentName of ['Duel', 'Cup']) offerTournamentWindow({ tournamentName } as TournamentRecord)
  expect(getView().message?.message).toContain('Cup')
  popUps.postponeMessage()
  expect(getView().message).toBeUndefined()
})

test('a message that is closed from outside removes its tint from the status bar area', () => {
  processValues.isInGameScreen = true
  const withdrawOffer = showActionPrompt('A table waits', 'Open table', () => {})
  launcherMessages = []
  withdrawOffer()
  expect([getView().message, launcherMessages]).toEqual([undefined, ['updateGameBg']])
  processValues.isInGameScreen = false
})

test('the end of a download only closes its progress message', () => {
  showMessage('No lobby', () => {})
  showMessage('Download In Progress 99%')
  emitPokerEvent('SHOW_MESSAGE', { status: false, message: '' })
  expect(getView().message).toMatchObject({ message: 'No lobby' })
})

test('pressing the tile of the waiting table closes the message and any popup below it', () => {
  const emit = jest.spyOn(StaticKey.GLOBAL_EMITTER, 'emit')
  processValues.isInGameScreen = true
  showMessage('Maximum Tables Reached')
  popUps.openWaitingTable({ boardId: '7' } as ActiveTableModel)
  expect(getView().message).toBeUndefined()
  expect(emit).toHaveBeenCalledWith('showGameCommonPopup', 0, { boardId: '7' })
  expect(launcherMessages.at(-1)).toBe('updateGameBg')
  emit.mockRestore()
  processValues.isInGameScreen = false
  clearActiveTables()
})

test('the reason why a session ended is read from every known message format', () => {
  const { Invalid_Session, already_login_session, server_error_txt } = getPopupTranslations()
  const reasons: [SessionEndReason | undefined, string][] = [
    ['Error: Invalid Session', Invalid_Session],
    ['Session expired: please log in again', 'Session expired: please log in again'],
    [{ status: 2 }, already_login_session],
    [{ status: 4, data: { classObj: { errorMessage: 'Busy' } } }, server_error_txt],
    [{ data: { classObj: { errorMessage: 'Your account is closed' } } }, 'Your account is closed'],
    [{ data: { classObj: { errorMessage: '' } } }, Invalid_Session],
    [{ data: { classObj: { errorMessage: { code: 5 } as never } } }, Invalid_Session], // not a text
    [{ data: {} }, Invalid_Session],
    [undefined, Invalid_Session],
  ]
  for (const [reason, text] of reasons) expect(getSessionErrorText(reason)).toBe(text)
})
