import { type DataService, lobbyClients } from '#poker/services/lobby/DataService'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { AliasController } from './AliasController'

const sentAliases: string[] = []
let answer: object | undefined
let controller: AliasController
let end: () => void
const refuseAlias = (errorMessage: string) =>
  emitPokerEvent('ALIAS_UPDATE_INFO', { data: { classObj: { errorCode: 210, errorMessage } } })

beforeEach(() => {
  sentAliases.length = 0
  const updateAliasName = async (alias: string) => {
    sentAliases.push(alias)
    return { answer }
  }
  lobbyClients.set('/ws/mainLobby', { updateAliasName } as unknown as DataService)
  controller = new AliasController()
  end = controller.start()
})
afterEach(() => {
  end()
  lobbyClients.clear()
})

test('a refused alias shows the reason until the player types, and an accepted alias closes the popup', async () => {
  refuseAlias('Taken')
  expect(controller.view.current).toMatchObject({ show: true, message: 'Taken' })
  controller.onAliasNameChanged('Ada ')
  expect(controller.view.current.message).toBe('')
  answer = {}
  const sent = controller.onOkButtonPress()
  expect(controller.view.current.showLoader).toBe(true)
  emitPokerEvent('ALIAS_UPDATE_INFO', { data: { classObj: { errorCode: 0, errorMessage: null } } })
  await sent
  expect(sentAliases).toEqual(['Ada '])
  expect(controller.view.current).toMatchObject({ show: false, showLoader: false })
})

test.each([
  ['the server does not respond', () => (answer = undefined)],
  ['the lobby is disconnected', () => lobbyClients.clear()],
])('if %s, the player can submit the alias again', async (_, fail) => {
  refuseAlias('')
  fail()
  await controller.onOkButtonPress()
  expect(controller.view.current).toMatchObject({ show: true, showLoader: false, message: 'Please Try again!' })
})

test('the alias popup closes when the session ends', () => {
  refuseAlias('')
  emitPokerEvent('SHOW_ERROR_MESSAGE_POPUP', 'Session expired')
  expect(controller.view.current.show).toBe(false)
})
