import { type FourTablesScene, TABLE_NAMES } from './fourTables'

const POLL_MS = 200
/**
 * Time in milliseconds between opening a table and pressing a button. It has to be longer than 600 ms, because a table
 * ignores taps for that long after it has come to the front.
 */
const REACTION_MS = 800

type Point = { x: number; y: number }

/**
 * Returns a script that finds the centre of a visible button. Playwright's own search also lays out the hidden tables,
 * which would count as work of the page.
 */
const createFindButtonScript = (name: string) => `(() => {
  const matches = (button) =>
    (button.ariaLabel ?? button.textContent) === '${name}' && button.checkVisibility({ visibilityProperty: true })
  const box = Array.from(document.querySelectorAll('[role=button]')).find(matches)?.getBoundingClientRect()
  return box && { x: box.x + box.width / 2, y: box.y + box.height / 2 }
})()`

/**
 * Plays for the player: checks if possible, otherwise folds. Returns a function that stops this. Reads the turn from
 * the server and remembers where the buttons are, so that the page only has to handle the taps.
 */
export function startAutomaticPlay({ page, server }: FourTablesScene) {
  const buttonPositions = new Map<string, Point>()
  /** Returns undefined if the button is missing. The loop below tries again. */
  const findButtonPosition = async (name: string) => {
    const position = await page.evaluate<Point | undefined>(createFindButtonScript(name))
    if (position) buttonPositions.set(name, position)
    return position
  }
  const tap = async (name: string) => {
    const position = buttonPositions.get(name) ?? (await findButtonPosition(name))
    if (position) await page.touchscreen.tap(position.x, position.y)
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
