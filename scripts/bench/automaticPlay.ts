import { type FourTablesScene, TABLE_NAMES } from './fourTables'

const POLL_MS = 200
/** Time in milliseconds that a player needs to notice their turn and find the button. */
const REACTION_MS = 500

type Point = { x: number; y: number }

/**
 * Checks whenever it is the player's turn, or folds if there is a bet to call. Returns a function that ends the play.
 * Reads the turn from the server and remembers where the buttons are, so that the page only has to handle the taps.
 */
export function startAutomaticPlay({ page, server }: FourTablesScene) {
  const buttonPositions = new Map<string, Point>()
  /** Returns at once if the button is missing, because waiting would keep the page busy. The loop below tries again. */
  const find = async (name: string) => {
    const button = page.getByRole('button', { name, exact: true }).filter({ visible: true }).first()
    const box = (await button.isVisible()) && (await button.boundingBox())
    if (box) buttonPositions.set(name, { x: box.x + box.width / 2, y: box.y + box.height / 2 })
    return buttonPositions.get(name)
  }
  const tap = async (name: string) => {
    const spot = buttonPositions.get(name) ?? (await find(name))
    if (spot) await page.touchscreen.tap(spot.x, spot.y)
  }
  const findWaitingTable = () =>
    server.tables.getTables().find(({ seats, play }) => {
      const player = play?.turn && seats[play.turn.player.seat]
      return player && !player.bot
    })

  let isOver = false
  const play = async () => {
    while (!isOver) {
      const table = findWaitingTable()
      if (table) {
        await tap(`Open table ${TABLE_NAMES[table.roomId - 1]}`)
        await page.waitForTimeout(REACTION_MS)
        const { play } = table
        if (play?.turn) await tap(play.hand.highestBet > play.turn.player.bet ? 'Fold' : 'Check')
      }
      await page.waitForTimeout(POLL_MS)
    }
  }
  const playPromise = play()
  return () => {
    isOver = true
    return playPromise
  }
}
