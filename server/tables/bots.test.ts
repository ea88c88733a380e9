import { startHand } from '../engine/betting'
import { FULL_DECK } from '../engine/cards'
import { drawRandomCards } from '../engine/deck'
import { createSeededRandom } from '../engine/seededRandom'

test('with the same seed, bots decide the same after each start of the server', async () => {
  const decideManyHands = async () => {
    const random = createSeededRandom(1)
    const actions: object[] = []
    await jest.isolateModulesAsync(async () => {
      const { decideBotAction } = await import('./bots')
      for (let count = 0; count < 500; count++) {
        const seats = [0, 1, 2].map((seat) => ({ seat, stack: 10_000, cards: drawRandomCards(FULL_DECK, random, 2) }))
        const hand = startHand(seats, { smallBlind: 100, bigBlind: 200, potLimit: false })
        actions.push(decideBotAction(hand, hand.players[2]!, [], { daring: 0.5, loose: 0.5 }, random))
      }
    })
    return actions
  }
  expect(await decideManyHands()).toEqual(await decideManyHands())
})
