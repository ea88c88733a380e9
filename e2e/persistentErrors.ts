import type { Page } from 'playwright-core'

/**
 * Repeats a check and returns only the errors that persist. Moving chips and popups cause errors for a moment, because
 * they are small or partly off the screen.
 */
export async function findPersistentErrors(page: Page, findErrors: () => Promise<string[]>) {
  let errors = await findErrors()
  for (let retries = 0; errors.length && retries < 10; retries++) {
    await page.waitForTimeout(400)
    const currentErrors = await findErrors()
    errors = errors.filter((error) => currentErrors.includes(error))
  }
  return errors
}
