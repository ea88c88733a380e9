import type { CDPSession } from 'playwright-core'
import { type FourTables, NAMES, press, withFourTables } from './fourTables'

const FIRST = 100
const LAST = 400
const CHANGE_SECONDS = 10
const ALLOWED = 10

/** What stays once everything that nobody holds is gone. */
async function heldBy(cdp: CDPSession) {
  await cdp.send('HeapProfiler.collectGarbage')
  const { metrics } = await cdp.send('Performance.getMetrics')
  const of = (name: string) => metrics.find((metric) => metric.name === name)?.value ?? 0
  return { 'heap, KB': of('JSHeapUsedSize') / 1024, nodes: of('Nodes'), listeners: of('JSEventListeners') }
}

/** Goes from table to table until so many hands have been played. */
async function playUntil(hands: number, { page, server }: FourTables) {
  const played = () => server.tables.all().reduce((sum, { handsPlayed }) => sum + handsPlayed, 0)
  for (let turn = 0; played() < hands; turn++) {
    await press(page, `Open table ${NAMES[turn % NAMES.length]}`)
    await page.waitForTimeout(CHANGE_SECONDS * 1000)
  }
}

/** An evening at four tables, six times as fast: does the app hold more at its end than after the first hands? */
export const benchGrowth = (webRoot: string) =>
  withFourTables({ webRoot, bots: 9, pace: 1 / 6 }, async (scene) => {
    const cdp = await scene.page.context().newCDPSession(scene.page)
    await cdp.send('Performance.enable')
    await playUntil(FIRST, scene)
    const before = await heldBy(cdp)
    await playUntil(LAST, scene)
    const after = await heldBy(cdp)
    console.log(`Growth from hand ${FIRST} to hand ${LAST} at ${NAMES.length} tables (aim: under ${ALLOWED} %)`)
    for (const kind of Object.keys(after) as (keyof typeof after)[]) {
      const growth = (100 * (after[kind] - before[kind])) / before[kind]
      console.log(`  ${kind}: ${before[kind].toFixed(0)}, then ${after[kind].toFixed(0)} (${growth.toFixed(1)} %)`)
      if (growth > ALLOWED) process.exitCode = 1
    }
  })
