import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import type { LobbyRow } from '#poker/core/lobbyModel'
import { type DataService, lobbyClients } from '#poker/services/lobby/DataService'
import { getPasswordError, PasswordController } from './PasswordController'

/** The MD5 digest of the password "hearth". */
const HEARTH = 'e3920be4c1e4d4d12888f1ec8a03ce9e'
const KEY = '/ws/mainLobby'
const tableData = { lobbyId: 7, roomId: 701, tournamentId: 701, runItTwiceTable: true, groupId: 3 } as LobbyRow

let pendingResponses: ((answer?: object) => Promise<void>)[]
let requests: unknown[][]
let opened: ActiveTableModel[]
let popup: PasswordController
beforeEach(() => {
  pendingResponses = []
  requests = []
  opened = []
  lobbyClients.set(KEY, {
    privateTableRequest: (...request: unknown[]) => {
      requests.push(request)
      return new Promise((resolve) =>
        pendingResponses.push(async (answer) => {
          resolve({ answer })
          await new Promise((resolveTimeout) => setTimeout(resolveTimeout))
        }),
      )
    },
    changeActiveTableModelData: (table: ActiveTableModel) => void opened.push(table),
  } as unknown as DataService)
  popup = new PasswordController()
  popup.openOrClose({ status: true, tableData })
})
afterEach(() => lobbyClients.delete(KEY))

const getError = () => popup.view.current.error
const submitPassword = (password: string) => {
  popup.onChangeLoginInfo(password)
  void popup.onOkButtonPress()
}

test.each([
  ['a'.repeat(20), ''],
  [' two words ', ''],
  ['~!@#$%^&*()_+-=|{}', ''],
  ['[]:;"\'?<>.,', ''],
  ['a'.repeat(21), 'Maximum length of 20 characters exceeded.'],
  [`${'a'.repeat(21)}é`, 'Maximum length of 20 characters exceeded.'],
  ['caf\u00e9', 'Emojis and other characters are restricted.'],
  ['a/b', 'Emojis and other characters are restricted.'],
  ['a\\b', 'Emojis and other characters are restricted.'],
  ['a`b', 'Emojis and other characters are restricted.'],
  ['ok🙂', 'Emojis and other characters are restricted.'],
])('the password check of "%s" returns "%s"', (text, error) => expect(getPasswordError(text)).toBe(error))

test('typing an invalid character leaves the password field unchanged', () => {
  popup.onChangeLoginInfo('good')
  popup.onChangeLoginInfo('good/')
  expect(popup.view.current).toMatchObject({ password: 'good', error: 'Emojis and other characters are restricted.' })
})

test('the password is sent once, as a digest, and opens the table without its group', async () => {
  void popup.onOkButtonPress()
  expect(getError()).toBe('Please enter a password')
  submitPassword('hearth')
  void popup.onOkButtonPress()
  expect(requests).toEqual([[HEARTH, 701]])
  await pendingResponses[0]?.({ status: true })
  expect(opened).toMatchObject([{ boardId: '701', isRitTable: true, active: true }])
  expect(opened[0]).not.toHaveProperty('groupId')
  expect(popup.sheet.view.current).toBe('closing')
})

test('a wrong password or a missing response shows an error and keeps the typed password', async () => {
  submitPassword('wrong')
  await pendingResponses[0]?.({ status: false })
  expect(getError()).toBe('Invalid password!')
  submitPassword('wrong')
  await pendingResponses[1]?.()
  expect(getError()).toBe('Please Try again!')
  expect(popup.view.current.password).toBe('wrong')
})

test('a response that arrives after the password popup was closed is ignored', async () => {
  submitPassword('hearth')
  popup.close()
  popup.openOrClose({ status: true, tableData })
  expect(popup.view.current).toMatchObject({ password: '', isSubmitting: false })
  await pendingResponses[0]?.({ status: true })
  expect(opened).toEqual([])
  expect(popup.sheet.view.current).toBe('open')
})

test('the typed password is cleared when the popup closes', () => {
  popup.onChangeLoginInfo('secret')
  popup.close()
  popup.sheet.finishClosing()
  expect(popup.view.current.password).toBe('')
})
