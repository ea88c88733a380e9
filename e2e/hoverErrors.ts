import type { Page } from 'playwright-core'
import { until } from '../src/shared/testing/until'

const CLICKABLE_ROLES = ['button', 'tab', 'link', 'checkbox', 'menuitem', 'radio', 'switch'] as const

/** Returns the clickable elements that don't react to the mouse. Checks only the first few of each role. */
export async function findHoverErrors(page: Page, maxPerRole = 5) {
  const errors: string[] = []
  for (const role of CLICKABLE_ROLES) {
    const elements = page.getByRole(role, { disabled: false })
    for (const element of (await elements.all()).slice(0, maxPerRole)) {
      const name = (await element.getAttribute('aria-label')) ?? (await element.innerText())
      const isReachable = await element
        .hover({ trial: true, timeout: 250 })
        .then(() => true)
        .catch(() => false)
      // Measure the position only now, because the check above may have scrolled the element into view.
      const clip = await element.boundingBox()
      if (!clip || !isReachable) continue
      await page.mouse.move(0, 0)
      const before = await page.screenshot({ clip })
      await element.hover()
      const hasChanged = async () => !before.equals(await page.screenshot({ clip }))
      // Wait for the change, because some buttons react by growing for 150 ms, or longer on a slow machine.
      await until(hasChanged, 3000).catch(() => errors.push(`${role} "${name}"`))
    }
  }
  await page.mouse.move(0, 0)
  return errors
}
