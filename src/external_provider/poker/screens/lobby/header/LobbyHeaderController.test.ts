import { StaticKey } from '#poker/core/StaticKey'
import { enterLobby } from '#poker/services/lobby/testing/lobby'
import { LobbyHeaderController } from './LobbyHeaderController'

test('the balance is that of the tables on screen, also when it falls to nothing', () => {
  const profile = enterLobby({ realBalance: 500, playMoneyBalance: 900 })
  const [cash, , practice] = profile.categories
  const header = new LobbyHeaderController()
  expect(header.view.current).toEqual({ playerBalance: 500, lobbyId: 0 })

  StaticKey.LOBBY_MAIN_CATEGORY = practice
  header.onCategory(practice)
  expect(header.view.current).toEqual({ playerBalance: 900, lobbyId: 4 })
  profile.practiceBalance = 0
  header.onBalance()
  expect(header.view.current.playerBalance).toBe(0)

  const before = header.view.current
  header.onCategory(practice)
  expect(header.view.current).toBe(before) // every refresh of the list announces its category
  header.onCategory(cash)
  expect(header.view.current).toEqual({ playerBalance: 500, lobbyId: 1 })
})
