import { StaticKey } from '#poker/core/StaticKey'
import { enterLobby } from '#poker/services/lobby/testing/lobbyFixtures'
import { processValues } from '#shared/processValues'
import { PokerEntry } from './PokerEntry'

const createGameUrl = (sessionId: string) =>
  `https://any/?clientParams=${JSON.stringify({ sessionId, serverConfig: {} })}`

function visitPoker(username?: string) {
  processValues.loginData = { userData: { username } }
  const entry = new PokerEntry()
  const leave = entry.enter(createGameUrl(`session of ${username}`), jest.fn())
  expect(entry.isOpen.current).toBe(true)
  return leave
}

test('a returning player sees the lobby data of the last visit, but another player does not', () => {
  visitPoker('ada')()
  enterLobby()
  visitPoker('ada')()
  expect(StaticKey.PROFILE_INFO_DATA?.username).toBe('Ada')

  for (const nextUser of ['bert', undefined]) {
    enterLobby()
    visitPoker(nextUser)()
    expect(StaticKey.sockConClientParams.sessionId).toBe(`session of ${nextUser}`)
    expect([StaticKey.PROFILE_INFO_DATA, StaticKey.LOBBY_MAIN_CATEGORY]).toEqual([undefined, undefined])
  }
})
