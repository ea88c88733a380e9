import { StaticKey } from '#poker/core/StaticKey'
import { enterLobby } from '#poker/services/lobby/testing/lobbyFixtures'
import { LobbyHeaderController } from './LobbyHeaderController'

test('the header shows the balance for the selected category, even when it drops to zero', () => {
  const profile = enterLobby({ realBalance: 500, playMoneyBalance: 900 })
  const [cash, , practice] = profile.categories
  const header = new LobbyHeaderController()
  expect(header.view.current).toEqual({ playerBalance: 500, lobbyId: 0 })

  StaticKey.LOBBY_MAIN_CATEGORY = practice
  header.onCategoryChange(practice)
  expect(header.view.current).toEqual({ playerBalance: 900, lobbyId: 4 })
  profile.practiceBalance = 0
  header.onBalanceChange()
  expect(header.view.current.playerBalance).toBe(0)

  const before = header.view.current
  header.onCategoryChange(practice)
  expect(header.view.current).toBe(before) // every list refresh sends the category again
  header.onCategoryChange(cash)
  expect(header.view.current).toEqual({ playerBalance: 500, lobbyId: 1 })
})
