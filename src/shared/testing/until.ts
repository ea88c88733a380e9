/** Waits until a check returns something truthy, and returns that. The default limit suits a slow machine. */
export async function until<Value>(check: () => Value | Promise<Value>, timeoutMs = 20_000) {
  for (const end = Date.now() + timeoutMs; Date.now() < end; await new Promise((soon) => setTimeout(soon, 2))) {
    const seen = await check()
    if (seen) return seen
  }
  throw new Error(`Waited in vain for ${check.toString()}`)
}
