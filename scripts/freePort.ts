import { createServer } from 'node:net'

const PORTS_TRIED = 50

const isFree = (port: number) =>
  new Promise<boolean>((answer) => {
    const probe = createServer()
    probe.once('error', () => answer(false))
    probe.listen(port, '127.0.0.1', () => probe.close(() => answer(true)))
  })

/** The first port from this one on that nobody else holds. */
export async function freePort(first: number) {
  for (let port = first; port < first + PORTS_TRIED; port++) if (await isFree(port)) return port
  throw new Error(`No port is free between ${first} and ${first + PORTS_TRIED - 1}`)
}
