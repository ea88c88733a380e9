import type { ProfileInfo } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { BROKEN, brokenOnes, tableExample } from '#poker/services/protocol/testing/broken'
import { isFilled } from './boardModel'
import { GameDataService } from './GameDataService'

/** From the table's first picture to the end of a hand. */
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
].map(tableExample)

const NEXT_HAND = HAND.slice(3).map((message) => ({ ...message, playGroupId: 9 }))

beforeEach(() => {
  jest.useFakeTimers()
  StaticKey.PROFILE_INFO_DATA = { userId: 5, username: 'Guest 5' } as ProfileInfo
})

/** What no reader would take for a text or an amount. */
function strangeIn(value: unknown, path = 'board'): string[] {
  if (value === BROKEN || Number.isNaN(value)) return [`${path}: ${String(value)}`]
  if (typeof value !== 'object' || value === null) return []
  return Object.entries(value).flatMap(([name, field]) => strangeIn(field, `${path}.${name}`))
}

test.each(HAND.map((message, place) => [message.action, place]))(
  'a broken field in %s costs a name or an amount, and the next hand is played',
  (_action, place) => {
    const table = new GameDataService('7')
    const tell = (...messages: object[]) =>
      messages.forEach((classObj) => table.responseAccumulator({ data: { classObj } }))
    const askedAnew = jest.fn()
    table.refresh = askedAnew
    const faults: string[] = []
    for (const { what, message } of brokenOnes(HAND[place]!)) {
      tell(...HAND.slice(0, place), message)
      faults.push(...strangeIn(table.boardModel).map((fault) => `${what} leads to ${fault}`))
      tell(...HAND.slice(place + 1))
      // A picture without seats counts as none, and the table is opened anew.
      if (!isFilled(table.boardModel)) tell(...HAND.slice(0, 3))
      tell(...NEXT_HAND.slice(0, 2))
      if (!table.boardModel.userActions.actionModel.show) faults.push(`${what} leaves the player without a turn`)
    }
    expect(faults).toEqual([])
    expect(askedAnew).not.toHaveBeenCalled()
    table.disconnectSocket('7')
  },
)
