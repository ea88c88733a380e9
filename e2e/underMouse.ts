import type { Page } from 'playwright-core'
import { until } from '../src/shared/testing/until'

const PRESSED = ['button', 'tab', 'link', 'checkbox', 'menuitem', 'radio', 'switch'] as const

/** What can be pressed and looks the same under the mouse as without it. Of like ones in a list the first few will do. */
export async function silentUnderMouse(page: Page, most = 5) {
  const silent: string[] = []
  for (const role of PRESSED) {
    const all = page.getByRole(role, { disabled: false })
    for (const one of (await all.all()).slice(0, most)) {
      const name = (await one.getAttribute('aria-label')) ?? (await one.innerText())
      const isReached = await one
        .hover({ trial: true, timeout: 250 })
        .then(() => true)
        .catch(() => false)
      // A list has moved it into sight.
      const clip = await one.boundingBox()
      if (!clip || !isReached) continue
      await page.mouse.move(0, 0)
      const before = await page.screenshot({ clip })
      await one.hover()
      const hasAnswered = async () => !before.equals(await page.screenshot({ clip }))
      // Some grow in 150 ms, on a loaded machine later.
      await until(hasAnswered, 3000).catch(() => silent.push(`${role} "${name}"`))
    }
  }
  await page.mouse.move(0, 0)
  return silent
}
