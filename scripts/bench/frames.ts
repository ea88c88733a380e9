import type { CDPSession, Page } from 'playwright-core'
import { type FourTables, withFourTables } from './fourTables'
import { playAlong } from './playAlong'

const SLOWED = 4
/** About a hand at each table. */
const SECONDS = 40
const TRACED_SECONDS = 20
const FRAMES = 'disabled-by-default-devtools.timeline.frame'

type Trace = { traceEvents: { name: string }[] }

/** What the page has done so far. Its own clock measures the work: a busy machine does not count. */
async function workOf(cdp: CDPSession) {
  const { metrics } = await cdp.send('Performance.getMetrics')
  const of = (name: string) => metrics.find((metric) => metric.name === name)?.value ?? 0
  return {
    work: of('TaskDuration') * 1000,
    script: of('ScriptDuration') * 1000,
    style: of('RecalcStyleDuration') * 1000,
    layout: of('LayoutDuration') * 1000,
    layouts: of('LayoutCount'),
  }
}

/** Share of the frames that came too late to be shown, in percent, as the browser counts them itself. */
async function droppedFrames(page: Page) {
  const browser = page.context().browser()!
  await browser.startTracing(page, { categories: [FRAMES] })
  await page.waitForTimeout(TRACED_SECONDS * 1000)
  const { traceEvents } = JSON.parse(String(await browser.stopTracing())) as Trace
  const count = (name: string) => traceEvents.filter((event) => event.name === name).length
  return (100 * count('DroppedFrame')) / Math.max(1, count('DroppedFrame') + count('DrawFrame'))
}

async function measure(title: string, { page }: FourTables) {
  const cdp = await page.context().newCDPSession(page)
  await cdp.send('Performance.enable', { timeDomain: 'threadTicks' })
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: SLOWED })
  const before = await workOf(cdp)
  await page.waitForTimeout(SECONDS * 1000)
  const after = await workOf(cdp)
  // Only now: whoever watches the frames makes the page draw them.
  const dropped = await droppedFrames(page)
  const aSecond = (kind: keyof typeof after) => ((after[kind] - before[kind]) / SECONDS).toFixed(0)
  console.log(
    `  ${title}: ${aSecond('work')} ms of work in a second (script ${aSecond('script')}, style ${aSecond('style')}, layout ${aSecond('layout')}), ${aSecond('layouts')} layouts, ${dropped.toFixed(0)} % of the frames dropped`,
  )
}

/** Four tables of nine on a slow phone: what does a second of them cost who looks on, and who plays at all of them? */
export async function benchFrames(webRoot: string) {
  console.log(`Tables: 4 open, 9 players each, processor slowed ${SLOWED} times`)
  await withFourTables({ webRoot, bots: 9 }, (scene) => measure('looking on', scene))
  await withFourTables({ webRoot, bots: 8 }, async (scene) => {
    const stop = playAlong(scene)
    await measure('checking and folding', scene)
    await stop()
  })
}
