import { type DataService, lobbyClients } from '#poker/services/lobby/DataService'
import { tell } from '#poker/services/tell'
import { AliasController } from './AliasController'

const asked: string[] = []
let answer: object | undefined
let names: AliasController
let end: () => void
const refuse = (errorMessage: string) =>
  tell('ALIAS_UPDATE_INFO', { data: { classObj: { errorCode: 210, errorMessage } } })

beforeEach(() => {
  asked.length = 0
  const updateAliasName = async (alias: string) => {
    asked.push(alias)
    return { answer }
  }
  lobbyClients.set('/ws/mainLobby', { updateAliasName } as unknown as DataService)
  names = new AliasController()
  end = names.start()
})
afterEach(() => {
  end()
  lobbyClients.clear()
})

test('a refused name says why, until the player types another that will do', async () => {
  refuse('Taken')
  expect(names.view.current).toMatchObject({ show: true, message: 'Taken' })
  names.onAliasNameChanged('Ada ')
  expect(names.view.current.message).toBe('')
  answer = {}
  const sent = names.onOkButtonPress()
  expect(names.view.current.showLoader).toBe(true)
  tell('ALIAS_UPDATE_INFO', { data: { classObj: { errorCode: 0, errorMessage: null } } })
  await sent
  expect(asked).toEqual(['Ada '])
  expect(names.view.current).toMatchObject({ show: false, showLoader: false })
})

test.each([
  ['no answer comes', () => (answer = undefined)],
  ['the connection is gone', () => lobbyClients.clear()],
])('when %s the player can try again', async (_, fail) => {
  refuse('')
  fail()
  await names.onOkButtonPress()
  expect(names.view.current).toMatchObject({ show: true, showLoader: false, message: 'Please Try again!' })
})

test('the popup gives way when the session ends', () => {
  refuse('')
  tell('SHOW_ERROR_MESSAGE_POPUP', 'Session expired')
  expect(names.view.current.show).toBe(false)
})
