import type { LobbyCategory } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { type DataService, lobbyClients } from '#poker/services/lobby/DataService'
import { enterLobby } from '#poker/services/lobby/testing/lobby'
import { onItemTapped, releaseChip } from './categoryTap'

const KEY = '/ws/mainLobby'
let heard: unknown[][]
let asked: string[]
let cash: LobbyCategory
let tournaments: LobbyCategory

beforeEach(() => {
  const { categories } = enterLobby()
  ;[cash, tournaments] = categories as [LobbyCategory, LobbyCategory]
  StaticKey.LOBBY_MIDDLE_CATEGORY = cash.middleCategories?.[0]
  heard = []
  asked = []
  lobbyClients.set(KEY, {
    getLobbyTables: ({ title }: LobbyCategory) => void asked.push(`tables of ${title}`),
    updateSubCategoryHighlightData: ({ title, type }: LobbyCategory) => void asked.push(`${type} ${title}`),
  } as unknown as DataService)
  jest.spyOn(StaticKey.GLOBAL_EMITTER, 'emit').mockImplementation((...event) => !!heard.push(event))
})
afterEach(() => {
  lobbyClients.delete(KEY)
  jest.restoreAllMocks()
})
const lights = () => heard.filter(([name]) => /BtnActive/.test(String(name)))

test('a main category takes the light from the old one and asks for its tables', () => {
  onItemTapped(tournaments)
  expect(StaticKey.LOBBY_MAIN_CATEGORY).toBe(tournaments)
  expect(lights()).toEqual([
    ['mainCategoryBtnActive_19', false],
    ['mainCategoryBtnActive_210', true],
  ])
  expect(heard).toContainEqual(['lobbyTableLoader', true, true])
  expect(asked).toEqual(['tables of Tournaments'])
})

test('one that is announced only asks for nothing and shows no loader', () => {
  onItemTapped({ ...tournaments, title: 'Free Tourneys' })
  expect(asked).toEqual([])
  expect(heard).not.toContainEqual(['lobbyTableLoader', true, true])
  expect(heard).toContainEqual(['comingsoon', true])
})

test('one chip at a time keeps rows back, until a tab is chosen or the chip is released', () => {
  const [rit, straddle] = cash.subCategories as [LobbyCategory, LobbyCategory]
  onItemTapped(rit)
  onItemTapped(straddle)
  expect(lights()).toEqual([
    ['subTabBtnActive_1', true],
    ['subTabBtnActive_1', false],
    ['subTabBtnActive_2', true],
  ])
  expect(StaticKey.LOBBY_SUB_CATEGORY).toMatchObject({ id: 2, highlight: true })
  onItemTapped(cash.middleCategories![1]!)
  expect(StaticKey.LOBBY_SUB_CATEGORY).toMatchObject({ id: 2, highlight: false })

  asked = []
  releaseChip()
  expect(asked).toEqual([])
  onItemTapped(rit)
  releaseChip()
  expect(asked).toEqual(['SUB tab 1', 'SUB tab 1'])
  expect(StaticKey.LOBBY_SUB_CATEGORY).toMatchObject({ id: 1, highlight: false })
})

test('with the connection gone a tap asks nobody', () => {
  lobbyClients.delete(KEY)
  expect(() => onItemTapped(tournaments)).not.toThrow()
})
