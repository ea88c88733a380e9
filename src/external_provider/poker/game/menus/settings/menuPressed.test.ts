import { defaultThemeEngineObject } from '#poker/core/ThemeEngineObject'
import { StaticKey } from '#poker/core/StaticKey'
import { boardWith, keepRequests, OWN, tableWith } from '#poker/services/table/testing/scene'
import { SharedPopupController } from '../host/SharedPopupController'
import { menuPressed } from './menuPressed'
import { showSettingsPopup } from './settingsRows'

const TITLES = ['Auto muck', 'Hand Strength', 'Sit out', 'Show BB', 'Straddle', 'Add-On', 'Auto Rebuy', 'Double Rebuy']
const REQUESTS = [
  'themeEngineRequest',
  'sendAutoRebuyRequest',
  'sendAutoAddonRequest',
  'sitOutRequest',
  'straddleRequest',
  'autoMuckRequest',
] as const

function drawer(switchedOn: string[] = []) {
  const { table, board } = tableWith(boardWith({ 4: OWN }))
  board.tableSettings = TITLES.map((title, id) => ({
    id,
    title,
    active: switchedOn.includes(title),
    status: true,
    enabled: true,
  }))
  const { asked, reply } = keepRequests(table, REQUESTS)
  const host = new SharedPopupController()
  const at = { table, roomId: 7, lobbyId: 1 }
  let isOpen = true
  return {
    board,
    asked,
    reply,
    press: (title: string, value: boolean) => menuPressed(host, at, value, { title }, () => (isOpen = false)),
    on: () => board.tableSettings.filter(({ active }) => active).map(({ title }) => title),
    isOpen: () => isOpen,
  }
}

beforeEach(() => {
  void StaticKey.languageChangeUpdate()
  StaticKey.THEME_ENGINE_OBJECT = defaultThemeEngineObject()
})

test.each([
  ['Auto Rebuy', 'Double Rebuy', false],
  ['Double Rebuy', 'Auto Rebuy', true],
])(
  '%s takes the place of %s in one request, and leaves it alone when it goes off',
  async (name, other, doubleRebuy) => {
    const { press, on, asked, isOpen } = drawer([other])
    expect(await press(name, true)).toBe(true)
    expect(on()).toEqual([name])
    expect(isOpen()).toBe(false)
    expect(asked).toEqual([['sendAutoRebuyRequest', { rebuyTarget: 1, doubleRebuy, roomId: 7 }]])

    const both = drawer([name, other])
    await both.press(name, false)
    expect(both.on()).toEqual([other])
  },
)

test.each(['Straddle', 'Auto muck', 'Add-On'])(
  '%s is on once the server has taken it, and not before',
  async (name) => {
    const { board, press, reply, on } = drawer()
    board.playerStatus = { isPlaying: true, playerInGame: true }
    reply.err = 'not connected'
    expect(await press(name, true)).toBe(false)
    expect(on()).toEqual([])
    reply.err = undefined
    const answer = press(name, true)
    expect(on()).toEqual([])
    expect(await answer).toBe(true)
    expect(on()).toEqual([name])
  },
)

test('"Auto muck" stays as he has switched it, whichever preferences he changes before and after', async () => {
  const { press, asked } = drawer()
  const answers = [press('Hand Strength', true), press('Auto muck', true), press('Hand Strength', false)]
  // The first answer brings them as they were before the others.
  StaticKey.THEME_ENGINE_OBJECT = defaultThemeEngineObject()
  await Promise.all(answers)
  expect(asked.at(-1)).toEqual(['themeEngineRequest', expect.objectContaining({ autoMuck: 1 })])
})

test('a switch that the server did not take shows the old state', async () => {
  const { press, reply, on, isOpen } = drawer(['Add-On'])
  reply.err = 'not connected'
  expect(await press('Add-On', false)).toBe(false)
  expect(await press('Hand Strength', true)).toBe(false)
  expect(on()).toEqual(['Add-On'])
  expect(StaticKey.THEME_ENGINE_OBJECT.showHandStrength).toBe(0)
  expect(isOpen()).toBe(true)
})

test('sitting out closes the drawer; hand strength is saved for all tables and leaves it open', async () => {
  const { press, asked, isOpen } = drawer()
  await press('Hand Strength', true)
  expect(isOpen()).toBe(true)
  expect(asked[0]).toEqual(['themeEngineRequest', expect.objectContaining({ showHandStrength: 1 })])
  await press('Sit out', true)
  expect(isOpen()).toBe(false)
  expect(asked[1]).toEqual(['sitOutRequest', true, 7])
})

test('the drawer shows what holds now: strength from the preferences, a straddle only in the hand, no big blinds', () => {
  const { board } = drawer(['Straddle', 'Show BB'])
  StaticKey.THEME_ENGINE_OBJECT.showHandStrength = 1
  board.playerStatus = { isPlaying: true, playerInGame: true }
  const shown = () => showSettingsPopup(board).filter(({ active }) => active)
  expect(showSettingsPopup(board).map(({ title }) => title)).toEqual(TITLES.filter((title) => title !== 'Show BB'))
  expect(shown()).toMatchObject([{ title: 'Hand Strength' }, { title: 'Straddle' }])
  board.playerStatus.playerInGame = false
  expect(shown()).toMatchObject([{ title: 'Hand Strength' }])
  // He goes on paying it.
  board.playerStatus.playerInGame = true
  expect(shown()).toMatchObject([{ title: 'Hand Strength' }, { title: 'Straddle' }])
})

test('no switch promises a rebuy once they have ended; while the add-on is sold, they only rest', () => {
  const { board } = drawer(['Auto Rebuy'])
  const shown = () => showSettingsPopup(board).filter(({ title }) => title.includes('Rebuy')).length
  board.rebuyAddonTourney = { rebuy: false, addon: true }
  expect(shown()).toBe(2)
  board.rebuyAddonTourney = { rebuy: false, addon: false }
  expect(shown()).toBe(0)
})
