import { startServer } from '../server/index'
import { buildWeb } from './webBuild'

const FIRST_PORT = Number(process.env.PORT) || 8080

/** The next port when somebody else has taken this one. */
async function startOnFreePort(port: number): ReturnType<typeof startServer> {
  try {
    return await startServer({ port, webRoot: 'dist' })
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE' || port >= FIRST_PORT + 50) throw error
    return startOnFreePort(port + 1)
  }
}

async function main() {
  if (!(await buildWeb())) process.exit(1)
  const server = await startOnFreePort(FIRST_PORT)
  console.log(
    `\nBrenvale runs at ${server.url}\nwith a window for every table at ${server.url}/desktop\nStop it with Ctrl+C.`,
  )
  process.once('SIGINT', () => void server.close().then(() => process.exit(0)))
  process.once('SIGTERM', () => void server.close().then(() => process.exit(0)))
}

void main()
