import type { Page } from 'playwright-core'

/**
 * Repeats a check and returns only the errors that persist, because moving chips are small for a moment and popups
 * slide in from off the screen.
 */
export async function findPersistentErrors(page: Page, findErrors: () => Promise<string[]>) {
  let faults = await findErrors()
  for (let more = 0; faults.length && more < 10; more++) {
    await page.waitForTimeout(400)
    const now = await findErrors()
    faults = faults.filter((fault) => now.includes(fault))
  }
  return faults
}
