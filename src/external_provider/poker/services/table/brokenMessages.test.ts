import type { ProfileInfo } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import {
  BROKEN_TEXT,
  generateMalformedMessages,
  getTableExample,
} from '#poker/services/protocol/testing/malformedMessages'
import { hasSnapshot } from './boardModel'
import { GameDataService } from './GameDataService'

/** Valid messages, from the first snapshot to the end of a hand. */
const HAND = [
  'InitResponse',
  'UserSeatActionResponse',
  'JoinTableResponse',
  'StartGameResponse',
  'TimeRemainResponse',
  'UserButtonActionResponse',
  'RoundResponse',
  'FlipCardResponse',
  'WinnerResponse',
  'ResetResponse',
].map(getTableExample)

const NEXT_HAND = HAND.slice(3).map((message) => ({ ...message, playGroupId: 9 }))

beforeEach(() => {
  jest.useFakeTimers()
  StaticKey.PROFILE_INFO_DATA = { userId: 5, username: 'Guest 5' } as ProfileInfo
})

/** Returns the paths of all fields inside `value` that contain `BROKEN_TEXT` or NaN. */
function findBrokenValues(value: unknown, path = 'board'): string[] {
  if (value === BROKEN_TEXT || Number.isNaN(value)) return [`${path}: ${String(value)}`]
  if (typeof value !== 'object' || value === null) return []
  return Object.entries(value).flatMap(([name, field]) => findBrokenValues(field, `${path}.${name}`))
}

test.each(HAND.map((message, index) => [message.action, index]))(
  'a broken field in %s leaves no invalid value in the board state, and the next hand is played',
  (_action, index) => {
    const table = new GameDataService('7')
    const receive = (...messages: object[]) =>
      messages.forEach((classObj) => table.responseAccumulator({ data: { classObj } }))
    const refresh = jest.fn()
    table.refresh = refresh
    const errors: string[] = []
    for (const { description, message } of generateMalformedMessages(HAND[index]!)) {
      receive(...HAND.slice(0, index), message)
      errors.push(...findBrokenValues(table.boardModel).map((path) => `${description} leads to ${path}`))
      receive(...HAND.slice(index + 1))
      // If a broken snapshot has left the board without seats, repair it with valid messages.
      if (!hasSnapshot(table.boardModel)) receive(...HAND.slice(0, 3))
      receive(...NEXT_HAND.slice(0, 2))
      if (!table.boardModel.userActions.actionModel.show) errors.push(`${description} leaves the player without a turn`)
    }
    expect(errors).toEqual([])
    expect(refresh).not.toHaveBeenCalled()
    table.disconnectSocket('7')
  },
)
