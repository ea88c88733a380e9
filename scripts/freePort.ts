import { createServer } from 'node:net'

const MAX_PORTS_TRIED = 50

const isPortFree = (port: number) =>
  new Promise<boolean>((resolve) => {
    const probe = createServer()
    probe.once('error', () => resolve(false))
    probe.listen(port, '127.0.0.1', () => probe.close(() => resolve(true)))
  })

/** Returns the first free port from `startPort` on. */
export async function findFreePort(startPort: number) {
  for (let port = startPort; port < startPort + MAX_PORTS_TRIED; port++) if (await isPortFree(port)) return port
  throw new Error(`No port is free between ${startPort} and ${startPort + MAX_PORTS_TRIED - 1}`)
}
