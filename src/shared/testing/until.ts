/**
 * Waits until a check returns something truthy, and returns that. The default timeout is long enough for a slow
 * machine.
 */
export async function until<Value>(check: () => Value | Promise<Value>, timeoutMs = 20_000) {
  for (const end = Date.now() + timeoutMs; Date.now() < end; await new Promise((resolve) => setTimeout(resolve, 2))) {
    const result = await check()
    if (result) return result
  }
  throw new Error(`Timed out waiting for ${check.toString()}`)
}
