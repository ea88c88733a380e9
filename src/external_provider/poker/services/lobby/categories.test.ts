import type { LobbyCategory } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { updateSubCategoryHighlightData } from './categories'
import { createLobbyProfileModelData } from './profile'
import { enterLobby, menuList, playerInfo } from './testing/lobby'

const lit = (list: LobbyCategory[] | undefined) => (list ?? []).filter(({ highlight }) => highlight).map(({ id }) => id)
const main = () => StaticKey.PROFILE_INFO_DATA!.categories.find(({ highlight }) => highlight)!

test('the menu is sorted for display, and tabs keep their place in the server list', () => {
  const [first] = menuList
  const tabs = [3, 1, 2].map((position) => ({ ...first!.subCategories![0]!, id: position, position }))
  const { categories } = enterLobby({ menuList: [{ ...first!, subCategories: tabs }] })
  expect(categories[0]!.middleCategories!.map(({ position, index }) => [position, index])).toEqual([
    [1, 1],
    [2, 2],
    [3, 0],
  ])
})

test('a new connection keeps the chosen category while the menu has it', () => {
  enterLobby()
  StaticKey.LOBBY_MAIN_CATEGORY = main() && StaticKey.PROFILE_INFO_DATA!.categories[1]
  createLobbyProfileModelData(playerInfo())
  expect([main().id, StaticKey.LOBBY_MAIN_CATEGORY!.id]).toEqual([2, 2])
  createLobbyProfileModelData(playerInfo({ menuList: [menuList[0]!, menuList[2]!] }))
  expect([main().id, StaticKey.LOBBY_MAIN_CATEGORY!.id]).toEqual([1, 1])
})

test('without a menu nothing is taken over', () => {
  enterLobby()
  expect(createLobbyProfileModelData(playerInfo({ menuList: [], displayUserName: 'Eve' }))).toBeUndefined()
  expect(StaticKey.PROFILE_INFO_DATA!.username).toBe('Ada')
})

test('an answer without preferences leaves the defaults and the avatar', () => {
  const { avatar } = enterLobby({ themeEngineObject: undefined })
  expect(avatar).toMatch(/\/3\.png$/)
  expect(StaticKey.THEME_ENGINE_OBJECT).toMatchObject({ avatarImage: avatar, customBet: { blind: 0, preFlop: {} } })
})

test('a chip switches over, and a tab puts every chip out', () => {
  enterLobby()
  const chip = main().subCategories![1]!
  StaticKey.LOBBY_SUB_CATEGORY = chip
  updateSubCategoryHighlightData(chip)
  expect(lit(main().subCategories)).toEqual([2])
  updateSubCategoryHighlightData({ ...chip, highlight: true })
  expect(lit(main().subCategories)).toEqual([])

  updateSubCategoryHighlightData(chip)
  updateSubCategoryHighlightData(main().middleCategories![2]!)
  expect([lit(main().middleCategories), lit(main().subCategories)]).toEqual([[3], []])
})
