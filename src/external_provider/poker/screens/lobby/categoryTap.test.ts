import type { LobbyCategory } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { type DataService, lobbyClients } from '#poker/services/lobby/DataService'
import { enterLobby } from '#poker/services/lobby/testing/lobbyFixtures'
import { onItemTapped, clearFilterChip } from './categoryTap'

const KEY = '/ws/mainLobby'
let emittedEvents: unknown[][]
let sentRequests: string[]
let cash: LobbyCategory
let tournaments: LobbyCategory

beforeEach(() => {
  const { categories } = enterLobby()
  ;[cash, tournaments] = categories as [LobbyCategory, LobbyCategory]
  StaticKey.LOBBY_MIDDLE_CATEGORY = cash.middleCategories?.[0]
  emittedEvents = []
  sentRequests = []
  lobbyClients.set(KEY, {
    getLobbyTables: ({ title }: LobbyCategory) => void sentRequests.push(`tables of ${title}`),
    updateSubCategoryHighlightData: ({ title, type }: LobbyCategory) => void sentRequests.push(`${type} ${title}`),
  } as unknown as DataService)
  jest.spyOn(StaticKey.GLOBAL_EMITTER, 'emit').mockImplementation((...event) => !!emittedEvents.push(event))
})
afterEach(() => {
  lobbyClients.delete(KEY)
  jest.restoreAllMocks()
})
const getHighlightEvents = () => emittedEvents.filter(([name]) => /BtnActive/.test(String(name)))

test('a tap on a main category moves the highlight there and requests its tables', () => {
  onItemTapped(tournaments)
  expect(StaticKey.LOBBY_MAIN_CATEGORY).toBe(tournaments)
  expect(getHighlightEvents()).toEqual([
    ['mainCategoryBtnActive_19', false],
    ['mainCategoryBtnActive_210', true],
  ])
  expect(emittedEvents).toContainEqual(['lobbyTableLoader', true, true])
  expect(sentRequests).toEqual(['tables of Tournaments'])
})

test('a tap on a "coming soon" category requests nothing and shows no loader', () => {
  onItemTapped({ ...tournaments, title: 'Free Tourneys' })
  expect(sentRequests).toEqual([])
  expect(emittedEvents).not.toContainEqual(['lobbyTableLoader', true, true])
  expect(emittedEvents).toContainEqual(['comingsoon', true])
})

test('only one filter chip is selected at a time, until a tab is selected or the filter chip is cleared', () => {
  const [rit, straddle] = cash.subCategories as [LobbyCategory, LobbyCategory]
  onItemTapped(rit)
  onItemTapped(straddle)
  expect(getHighlightEvents()).toEqual([
    ['subTabBtnActive_1', true],
    ['subTabBtnActive_1', false],
    ['subTabBtnActive_2', true],
  ])
  expect(StaticKey.LOBBY_SUB_CATEGORY).toMatchObject({ id: 2, highlight: true })
  onItemTapped(cash.middleCategories![1]!)
  expect(StaticKey.LOBBY_SUB_CATEGORY).toMatchObject({ id: 2, highlight: false })

  sentRequests = []
  clearFilterChip()
  expect(sentRequests).toEqual([])
  onItemTapped(rit)
  clearFilterChip()
  expect(sentRequests).toEqual(['SUB tab 1', 'SUB tab 1'])
  expect(StaticKey.LOBBY_SUB_CATEGORY).toMatchObject({ id: 1, highlight: false })
})

test('a tap on a category does not throw without a lobby connection', () => {
  lobbyClients.delete(KEY)
  expect(() => onItemTapped(tournaments)).not.toThrow()
})
