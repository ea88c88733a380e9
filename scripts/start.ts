import { startServer } from '../server/index'
import { findFreePort } from './freePort'
import { buildWeb } from './webBuild'

async function main() {
  if (!(await buildWeb())) process.exit(1)
  const port = await findFreePort(Number(process.env.PORT) || 8080)
  const server = await startServer({ port, webRoot: 'dist' })
  console.log(
    `\nBrenvale runs at ${server.url}\nDesktop version, with a window for each table: ${server.url}/desktop\nStop it with Ctrl+C.`,
  )
  process.once('SIGINT', () => void server.close().then(() => process.exit(0)))
  process.once('SIGTERM', () => void server.close().then(() => process.exit(0)))
}

void main()
