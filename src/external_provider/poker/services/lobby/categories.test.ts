import type { LobbyCategory } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { updateSubCategoryHighlightData } from './categories'
import { createLobbyProfileModelData } from './profile'
import { enterLobby, menuList, createPlayerInfo } from './testing/lobbyFixtures'

const getHighlightedIds = (list: LobbyCategory[] | undefined) =>
  (list ?? []).filter(({ highlight }) => highlight).map(({ id }) => id)
const getMainCategory = () => StaticKey.PROFILE_INFO_DATA!.categories.find(({ highlight }) => highlight)!

test('sorts the menu by position, and keeps the index of each tab in the server list', () => {
  const [first] = menuList
  const tabs = [3, 1, 2].map((position) => ({ ...first!.subCategories![0]!, id: position, position }))
  const { categories } = enterLobby({ menuList: [{ ...first!, subCategories: tabs }] })
  expect(categories[0]!.middleCategories!.map(({ position, index }) => [position, index])).toEqual([
    [1, 1],
    [2, 2],
    [3, 0],
  ])
})

test('a reconnect keeps the selected category if the menu still contains it', () => {
  enterLobby()
  StaticKey.LOBBY_MAIN_CATEGORY = getMainCategory() && StaticKey.PROFILE_INFO_DATA!.categories[1]
  createLobbyProfileModelData(createPlayerInfo())
  expect([getMainCategory().id, StaticKey.LOBBY_MAIN_CATEGORY!.id]).toEqual([2, 2])
  createLobbyProfileModelData(createPlayerInfo({ menuList: [menuList[0]!, menuList[2]!] }))
  expect([getMainCategory().id, StaticKey.LOBBY_MAIN_CATEGORY!.id]).toEqual([1, 1])
})

test('ignores a profile without a menu', () => {
  enterLobby()
  expect(createLobbyProfileModelData(createPlayerInfo({ menuList: [], displayUserName: 'Eve' }))).toBeUndefined()
  expect(StaticKey.PROFILE_INFO_DATA!.username).toBe('Ada')
})

test("uses default preferences with the player's avatar if the profile has no preferences", () => {
  const { avatar } = enterLobby({ themeEngineObject: undefined })
  expect(avatar).toMatch(/\/3\.png$/)
  expect(StaticKey.THEME_ENGINE_OBJECT.avatarImage).toBe(avatar)
  expect(StaticKey.THEME_ENGINE_OBJECT.customBet).toEqual({ blind: 0, preFlop: {}, postFlop: {} })
})

test('tapping a filter chip toggles it, and selecting a tab deselects all filter chips', () => {
  enterLobby()
  const chip = getMainCategory().subCategories![1]!
  StaticKey.LOBBY_SUB_CATEGORY = chip
  updateSubCategoryHighlightData(chip)
  expect(getHighlightedIds(getMainCategory().subCategories)).toEqual([2])
  updateSubCategoryHighlightData({ ...chip, highlight: true })
  expect(getHighlightedIds(getMainCategory().subCategories)).toEqual([])

  updateSubCategoryHighlightData(chip)
  updateSubCategoryHighlightData(getMainCategory().middleCategories![2]!)
  expect([
    getHighlightedIds(getMainCategory().middleCategories),
    getHighlightedIds(getMainCategory().subCategories),
  ]).toEqual([[3], []])
})
