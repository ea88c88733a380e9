import type { CDPSession } from 'playwright-core'
import { type FourTablesScene, TABLE_NAMES, tapButton, withFourTables } from './fourTables'

const BASELINE_HANDS = 100
const FINAL_HANDS = 400
const SECONDS_PER_TABLE = 10
const MAX_GROWTH_PERCENT = 10

/** Returns the heap size and the number of DOM nodes and event listeners after a garbage collection. */
async function measureMemory(cdp: CDPSession) {
  await cdp.send('HeapProfiler.collectGarbage')
  const { metrics } = await cdp.send('Performance.getMetrics')
  const getMetric = (name: string) => metrics.find((metric) => metric.name === name)?.value ?? 0
  return {
    'heap, KB': getMetric('JSHeapUsedSize') / 1024,
    nodes: getMetric('Nodes'),
    listeners: getMetric('JSEventListeners'),
  }
}

/** Switches between the tables until they have played `handCount` hands in total. */
async function switchTablesUntil(handCount: number, { page, server }: FourTablesScene) {
  const countHands = () => server.tables.getTables().reduce((sum, { handsPlayed }) => sum + handsPlayed, 0)
  for (let round = 0; countHands() < handCount; round++) {
    await tapButton(page, `Open table ${TABLE_NAMES[round % TABLE_NAMES.length]}`)
    await page.waitForTimeout(SECONDS_PER_TABLE * 1000)
  }
}

/**
 * Watches a long session at four tables at six times the normal speed. Fails if the number of DOM nodes, the number of
 * event listeners or the heap grows too much.
 */
export const benchGrowth = (webRoot: string) =>
  withFourTables({ webRoot, bots: 9, pace: 1 / 6 }, async (scene) => {
    const cdp = await scene.page.context().newCDPSession(scene.page)
    await cdp.send('Performance.enable')
    await switchTablesUntil(BASELINE_HANDS, scene)
    const before = await measureMemory(cdp)
    await switchTablesUntil(FINAL_HANDS, scene)
    const after = await measureMemory(cdp)
    console.log(
      `Growth from hand ${BASELINE_HANDS} to hand ${FINAL_HANDS} at ${TABLE_NAMES.length} tables (limit: ${MAX_GROWTH_PERCENT} %)`,
    )
    for (const kind of Object.keys(after) as (keyof typeof after)[]) {
      const growth = (100 * (after[kind] - before[kind])) / before[kind]
      console.log(`  ${kind}: ${before[kind].toFixed(0)}, then ${after[kind].toFixed(0)} (${growth.toFixed(1)} %)`)
      if (growth > MAX_GROWTH_PERCENT) process.exitCode = 1
    }
  })
