import type { Page } from 'playwright-core'
import { until } from '../src/shared/testing/until'

const CLICKABLE_ROLES = ['button', 'tab', 'link', 'checkbox', 'menuitem', 'radio', 'switch'] as const

/** Returns the clickable elements that don't react to the mouse. Checks only the first few of each role. */
export async function findHoverErrors(page: Page, maxPerRole = 5) {
  const silent: string[] = []
  for (const role of CLICKABLE_ROLES) {
    const all = page.getByRole(role, { disabled: false })
    for (const one of (await all.all()).slice(0, maxPerRole)) {
      const name = (await one.getAttribute('aria-label')) ?? (await one.innerText())
      const isReached = await one
        .hover({ trial: true, timeout: 250 })
        .then(() => true)
        .catch(() => false)
      // The check above may have scrolled the element into view.
      const clip = await one.boundingBox()
      if (!clip || !isReached) continue
      await page.mouse.move(0, 0)
      const before = await page.screenshot({ clip })
      await one.hover()
      const hasAnswered = async () => !before.equals(await page.screenshot({ clip }))
      // Some buttons grow for 150 ms, which takes longer on a slow machine.
      await until(hasAnswered, 3000).catch(() => silent.push(`${role} "${name}"`))
    }
  }
  await page.mouse.move(0, 0)
  return silent
}
