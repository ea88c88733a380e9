/** Waits for what comes by itself, and gives it. A loaded machine takes its time. */
export async function until<Value>(look: () => Value | Promise<Value>, patience = 20_000) {
  for (const end = Date.now() + patience; Date.now() < end; await new Promise((soon) => setTimeout(soon, 2))) {
    const seen = await look()
    if (seen) return seen
  }
  throw new Error(`Waited in vain for ${look.toString()}`)
}
