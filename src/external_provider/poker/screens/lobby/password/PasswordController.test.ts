import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import type { LobbyRow } from '#poker/core/lobbyModel'
import { type DataService, lobbyClients } from '#poker/services/lobby/DataService'
import { faultOf, PasswordController } from './PasswordController'

/** The MD5 digest of "hearth". */
const HEARTH = 'e3920be4c1e4d4d12888f1ec8a03ce9e'
const KEY = '/ws/mainLobby'
const tableData = { lobbyId: 7, roomId: 701, tournamentId: 701, runItTwiceTable: true, groupId: 3 } as LobbyRow

let answers: ((answer?: object) => Promise<void>)[]
let asked: unknown[][]
let opened: ActiveTableModel[]
let popup: PasswordController
beforeEach(() => {
  answers = []
  asked = []
  opened = []
  lobbyClients.set(KEY, {
    privateTableRequest: (...request: unknown[]) => {
      asked.push(request)
      return new Promise((take) =>
        answers.push(async (answer) => {
          take({ answer })
          await new Promise((later) => setTimeout(later))
        }),
      )
    },
    changeActiveTableModelData: (table: ActiveTableModel) => void opened.push(table),
  } as unknown as DataService)
  popup = new PasswordController()
  popup.onRequest({ status: true, tableData })
})
afterEach(() => lobbyClients.delete(KEY))

const error = () => popup.view.current.error
const join = (password: string) => {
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
])('"%s" as a password: "%s"', (text, fault) => expect(faultOf(text)).toBe(fault))

test('a refused change leaves the field as it was', () => {
  popup.onChangeLoginInfo('good')
  popup.onChangeLoginInfo('good/')
  expect(popup.view.current).toMatchObject({ password: 'good', error: 'Emojis and other characters are restricted.' })
})

test('the password travels as its digest, once, and opens the table without its group', async () => {
  void popup.onOkButtonPress()
  expect(error()).toBe('Please enter a password')
  join('hearth')
  void popup.onOkButtonPress()
  expect(asked).toEqual([[HEARTH, 701]])
  await answers[0]?.({ status: true })
  expect(opened).toMatchObject([{ boardId: '701', isRitTable: true, active: true }])
  expect(opened[0]).not.toHaveProperty('groupId')
  expect(popup.sheet.view.current).toBe('closing')
})

test('a refusal and a missing answer say so and keep what was typed', async () => {
  join('wrong')
  await answers[0]?.({ status: false })
  expect(error()).toBe('Invalid password!')
  join('wrong')
  await answers[1]?.()
  expect(error()).toBe('Please Try again!')
  expect(popup.view.current.password).toBe('wrong')
})

test('an answer that comes after the player has turned away opens nothing and says nothing', async () => {
  join('hearth')
  popup.close()
  popup.onRequest({ status: true, tableData })
  expect(popup.view.current).toMatchObject({ password: '', isAsking: false })
  await answers[0]?.({ status: true })
  expect(opened).toEqual([])
  expect(popup.sheet.view.current).toBe('open')
})

test('the typed text is gone with the popup', () => {
  popup.onChangeLoginInfo('secret')
  popup.close()
  popup.sheet.closed()
  expect(popup.view.current.password).toBe('')
})
