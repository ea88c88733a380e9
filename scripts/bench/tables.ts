import type { CDPSession, Page } from 'playwright-core'
import { type FourTablesScene, withFourTables } from './fourTables'
import { startAutomaticPlay } from './automaticPlay'

const CPU_SLOWDOWN = 4
/** Long enough for about one hand at each table. */
const MEASUREMENT_SECONDS = 40
const TRACE_SECONDS = 20
const FRAME_TRACE_CATEGORY = 'disabled-by-default-devtools.timeline.frame'

type Trace = { traceEvents: { name: string }[] }

/**
 * Returns how much work the page has done so far. Times are CPU times in milliseconds, which other programs don't
 * affect.
 */
async function getPageWork(cdp: CDPSession) {
  const { metrics } = await cdp.send('Performance.getMetrics')
  const getMetric = (name: string) => metrics.find((metric) => metric.name === name)?.value ?? 0
  return {
    work: getMetric('TaskDuration') * 1000,
    script: getMetric('ScriptDuration') * 1000,
    style: getMetric('RecalcStyleDuration') * 1000,
    layout: getMetric('LayoutDuration') * 1000,
    layouts: getMetric('LayoutCount'),
  }
}

/** Returns the share of frames that the browser reports as dropped, in percent. */
async function measureDroppedFramesPercent(page: Page) {
  const browser = page.context().browser()!
  await browser.startTracing(page, { categories: [FRAME_TRACE_CATEGORY] })
  await page.waitForTimeout(TRACE_SECONDS * 1000)
  const { traceEvents } = JSON.parse(String(await browser.stopTracing())) as Trace
  const countEvents = (name: string) => traceEvents.filter((event) => event.name === name).length
  return (100 * countEvents('DroppedFrame')) / Math.max(1, countEvents('DroppedFrame') + countEvents('DrawFrame'))
}

async function logRenderingPerformance(title: string, { page }: FourTablesScene) {
  const cdp = await page.context().newCDPSession(page)
  await cdp.send('Performance.enable', { timeDomain: 'threadTicks' })
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: CPU_SLOWDOWN })
  const before = await getPageWork(cdp)
  await page.waitForTimeout(MEASUREMENT_SECONDS * 1000)
  const after = await getPageWork(cdp)
  // Measure this last, because tracing the frames forces the page to draw them.
  const dropped = await measureDroppedFramesPercent(page)
  const perSecond = (kind: keyof typeof after) => ((after[kind] - before[kind]) / MEASUREMENT_SECONDS).toFixed(0)
  console.log(
    `  ${title}: ${perSecond('work')} ms of work per second (script ${perSecond('script')}, style ${perSecond('style')}, layout ${perSecond('layout')}), ${perSecond('layouts')} layouts, ${dropped.toFixed(0)} % of the frames dropped`,
  )
}

/**
 * Measures how much CPU time four tables with nine players each cost a slow phone, first for a spectator and then for a
 * player who sits at all four.
 */
export async function benchTables(webRoot: string) {
  console.log(`Tables: 4 open, 9 players each, processor ${CPU_SLOWDOWN} times slower`)
  await withFourTables({ webRoot, bots: 9 }, (scene) => logRenderingPerformance('watching', scene))
  await withFourTables({ webRoot, bots: 8 }, async (scene) => {
    const stop = startAutomaticPlay(scene)
    await logRenderingPerformance('checking and folding', scene)
    await stop()
  })
}
