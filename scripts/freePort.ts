import { createServer } from 'node:net'

const MAX_PORTS_TRIED = 50

const isPortFree = (port: number) =>
  new Promise<boolean>((resolve) => {
    const probe = createServer()
    probe.once('error', () => resolve(false))
    probe.listen(port, '127.0.0.1', () => probe.close(() => resolve(true)))
  })

/** Returns the first free port, starting at `first`. */
export async function findFreePort(first: number) {
  for (let port = first; port < first + MAX_PORTS_TRIED; port++) if (await isPortFree(port)) return port
  throw new Error(`No port is free between ${first} and ${first + MAX_PORTS_TRIED - 1}`)
}
