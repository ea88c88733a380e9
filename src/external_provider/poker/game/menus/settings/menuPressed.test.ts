import { createDefaultThemeEngineObject } from '#poker/core/ThemeEngineObject'
import { StaticKey } from '#poker/core/StaticKey'
import { GameDataService } from '#poker/services/table/GameDataService'
import { createTestBoard, recordRequests, OWN_PLAYER } from '#poker/services/table/testing/scene'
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

function createSettingsDrawer(switchedOn: string[] = []) {
  const table = new GameDataService('7')
  const board = (table.boardModel = createTestBoard({ 4: OWN_PLAYER }))
  board.tableSettings = TITLES.map((title, id) => ({
    id,
    title,
    active: switchedOn.includes(title),
    status: true,
    enabled: true,
  }))
  const { requests, reply } = recordRequests(table, REQUESTS)
  const host = new SharedPopupController()
  const popupTable = { table, roomId: 7, lobbyId: 1 }
  let isOpen = true
  return {
    table,
    board,
    requests,
    reply,
    press: (title: string, value: boolean) => menuPressed(host, popupTable, value, { title }, () => (isOpen = false)),
    on: () => board.tableSettings.filter(({ active }) => active).map(({ title }) => title),
    isOpen: () => isOpen,
  }
}

beforeEach(() => {
  void StaticKey.languageChangeUpdate()
  StaticKey.THEME_ENGINE_OBJECT = createDefaultThemeEngineObject()
})

test.each([
  ['Auto Rebuy', 'Double Rebuy', false],
  ['Double Rebuy', 'Auto Rebuy', true],
])(
  'turning on "%s" turns off "%s" in the same request, turning off the first leaves the second unchanged',
  async (name, other, doubleRebuy) => {
    const { press, on, requests, isOpen } = createSettingsDrawer([other])
    expect(await press(name, true)).toBe(true)
    expect(on()).toEqual([name])
    expect(isOpen()).toBe(false)
    expect(requests).toEqual([['sendAutoRebuyRequest', { rebuyTarget: 1, doubleRebuy, roomId: 7 }]])

    const both = createSettingsDrawer([name, other])
    await both.press(name, false)
    expect(both.on()).toEqual([other])
  },
)

describe('the rebuy settings on a slow connection', () => {
  function createRebuyDrawer() {
    const drawer = createSettingsDrawer(['Double Rebuy'])
    const { table, board } = drawer
    board.rebuyAddonTourney = { rebuy: true, addon: false }
    const getShownRebuys = () =>
      showSettingsPopup(table.boardModel).flatMap(({ title, active }) =>
        active && title.includes('Rebuy') ? [title] : [],
      )
    return { ...drawer, getShownRebuys }
  }

  test('show the latest choice before the server has responded', async () => {
    const { press, getShownRebuys } = createRebuyDrawer()
    const responses = [press('Auto Rebuy', true)]
    expect(getShownRebuys()).toEqual(['Auto Rebuy'])
    responses.push(press('Double Rebuy', true), press('Double Rebuy', false))
    await responses[0]
    expect(getShownRebuys()).toEqual([])
    await Promise.all(responses)
    expect(getShownRebuys()).toEqual([])
  })

  test.each([
    ['both choices', ['refused', 'refused'], ['Double Rebuy']],
    ['only the first choice', ['refused', undefined], []],
    ['only the second choice', [undefined, 'refused'], ['Auto Rebuy']],
  ])('show what the server uses after it has refused %s', async (_refused, errors, expected) => {
    const { press, reply, getShownRebuys } = createRebuyDrawer()
    const responses = errors.map((err, index) => {
      reply.err = err
      return press('Auto Rebuy', index === 0)
    })
    await Promise.all(responses)
    expect(getShownRebuys()).toEqual(expected)
  })

  test('keep the choice when a snapshot from before it arrives first', async () => {
    const { table, press, getShownRebuys } = createRebuyDrawer()
    const classObj = { action: 'InitResponse', rebuyIn: true, doubleRebuyIn: true, autoDoubleRebuyChecked: true }
    const receiveSnapshot = () => table.responseAccumulator({ data: { classObj } })
    const response = press('Auto Rebuy', true)
    receiveSnapshot()
    expect(getShownRebuys()).toEqual(['Auto Rebuy'])
    await response
    expect(getShownRebuys()).toEqual(['Auto Rebuy'])
    receiveSnapshot()
    expect(getShownRebuys()).toEqual(['Double Rebuy'])
  })
})

test.each(['Straddle', 'Auto muck', 'Add-On'])(
  '"%s" turns on only after the server has accepted the change',
  async (name) => {
    const { board, press, reply, on } = createSettingsDrawer()
    board.playerStatus = { isPlaying: true, playerInGame: true }
    reply.err = 'not connected'
    expect(await press(name, true)).toBe(false)
    expect(on()).toEqual([])
    reply.err = undefined
    const response = press(name, true)
    expect(on()).toEqual([])
    expect(await response).toBe(true)
    expect(on()).toEqual([name])
  },
)

test('"Auto muck" keeps its value when other preferences change at the same time', async () => {
  const { press, requests } = createSettingsDrawer()
  const responses = [press('Hand Strength', true), press('Auto muck', true), press('Hand Strength', false)]
  // Simulate the first response, which contains the preferences from before the other changes.
  StaticKey.THEME_ENGINE_OBJECT = createDefaultThemeEngineObject()
  await Promise.all(responses)
  expect(requests.at(-1)).toEqual(['themeEngineRequest', expect.objectContaining({ autoMuck: 1 })])
})

test('a table setting keeps its old value if the request fails', async () => {
  const { press, reply, on, isOpen } = createSettingsDrawer(['Add-On'])
  reply.err = 'not connected'
  expect(await press('Add-On', false)).toBe(false)
  expect(await press('Hand Strength', true)).toBe(false)
  expect(on()).toEqual(['Add-On'])
  expect(StaticKey.THEME_ENGINE_OBJECT.showHandStrength).toBe(0)
  expect(isOpen()).toBe(true)
})

test('"Sit out" closes the settings drawer, "Hand Strength" is saved for all tables and leaves it open', async () => {
  const { press, requests, isOpen } = createSettingsDrawer()
  await press('Hand Strength', true)
  expect(isOpen()).toBe(true)
  expect(requests[0]).toEqual(['themeEngineRequest', expect.objectContaining({ showHandStrength: 1 })])
  await press('Sit out', true)
  expect(isOpen()).toBe(false)
  expect(requests[1]).toEqual(['sitOutRequest', true, 7])
})

test('the settings drawer shows the saved hand strength, a straddle only during a hand, and no "Show BB"', () => {
  const { board } = createSettingsDrawer(['Straddle', 'Show BB'])
  StaticKey.THEME_ENGINE_OBJECT.showHandStrength = 1
  board.playerStatus = { isPlaying: true, playerInGame: true }
  const shown = () => showSettingsPopup(board).filter(({ active }) => active)
  expect(showSettingsPopup(board).map(({ title }) => title)).toEqual(TITLES.filter((title) => title !== 'Show BB'))
  expect(shown()).toMatchObject([{ title: 'Hand Strength' }, { title: 'Straddle' }])
  board.playerStatus.playerInGame = false
  expect(shown()).toMatchObject([{ title: 'Hand Strength' }])
  // Simulate the next hand, where the player's choice applies again.
  board.playerStatus.playerInGame = true
  expect(shown()).toMatchObject([{ title: 'Hand Strength' }, { title: 'Straddle' }])
})

test('the rebuy settings disappear when rebuys have ended, but not while the add-on is available', () => {
  const { board } = createSettingsDrawer(['Auto Rebuy'])
  const shown = () => showSettingsPopup(board).filter(({ title }) => title.includes('Rebuy')).length
  board.rebuyAddonTourney = { rebuy: false, addon: true }
  expect(shown()).toBe(2)
  board.rebuyAddonTourney = { rebuy: false, addon: false }
  expect(shown()).toBe(0)
})
