import type { Page } from 'playwright-core'

/** The faults that are still there a moment later: chips on their way are small, and a popup comes from beyond the edge. */
export async function lasting(page: Page, look: () => Promise<string[]>) {
  let faults = await look()
  for (let more = 0; faults.length && more < 10; more++) {
    await page.waitForTimeout(400)
    const now = await look()
    faults = faults.filter((fault) => now.includes(fault))
  }
  return faults
}
