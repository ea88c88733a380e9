import { type FourTables, NAMES } from './fourTables'

const LOOKS_EVERY = 200
/** A player needs a moment to see that it is his turn, and another to find the button. */
const THINKS = 500

type Spot = { x: number; y: number }

/**
 * Checks, or folds what costs something, wherever it is the player's turn. The server tells whose turn it is, and a
 * button is looked for once: the page does nothing but what a thumb asks of it. Gives the function that ends it.
 */
export function playAlong({ page, server }: FourTables) {
  const spots = new Map<string, Spot>()
  /** Waiting for a button that is not there would keep the page busy: its turn comes again. */
  const find = async (name: string) => {
    const button = page.getByRole('button', { name, exact: true }).filter({ visible: true }).first()
    const box = (await button.isVisible()) && (await button.boundingBox())
    if (box) spots.set(name, { x: box.x + box.width / 2, y: box.y + box.height / 2 })
    return spots.get(name)
  }
  const tap = async (name: string) => {
    const spot = spots.get(name) ?? (await find(name))
    if (spot) await page.touchscreen.tap(spot.x, spot.y)
  }
  const waiting = () =>
    server.tables.all().find(({ seats, play }) => {
      const player = play?.turn && seats[play.turn.player.seat]
      return player && !player.bot
    })

  let isOver = false
  const play = async () => {
    while (!isOver) {
      const table = waiting()
      if (table) {
        await tap(`Open table ${NAMES[table.roomId - 1]}`)
        await page.waitForTimeout(THINKS)
        const { play } = table
        if (play?.turn) await tap(play.hand.highestBet > play.turn.player.bet ? 'Fold' : 'Check')
      }
      await page.waitForTimeout(LOOKS_EVERY)
    }
  }
  const ended = play()
  return () => {
    isOver = true
    return ended
  }
}
