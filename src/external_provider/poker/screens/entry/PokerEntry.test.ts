import { StaticKey } from '#poker/core/StaticKey'
import { enterLobby } from '#poker/services/lobby/testing/lobby'
import { processValues } from '#shared/processValues'
import { PokerEntry } from './PokerEntry'

const link = (sessionId: string) => `https://any/?clientParams=${JSON.stringify({ sessionId, serverConfig: {} })}`

function visit(username?: string) {
  processValues.loginData = { userData: { username } }
  const entry = new PokerEntry()
  const leave = entry.enter(link(`session of ${username}`), jest.fn())
  expect(entry.isOpen.current).toBe(true)
  return leave
}

test('the same player finds his lobby again, anybody else an empty one', () => {
  visit('ada')()
  enterLobby()
  visit('ada')()
  expect(StaticKey.PROFILE_INFO_DATA?.username).toBe('Ada')

  for (const next of ['bert', undefined]) {
    enterLobby()
    visit(next)()
    expect(StaticKey.sockConClientParams.sessionId).toBe(`session of ${next}`)
    expect([StaticKey.PROFILE_INFO_DATA, StaticKey.LOBBY_MAIN_CATEGORY]).toEqual([undefined, undefined])
  }
})
