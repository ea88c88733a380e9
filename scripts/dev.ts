import { spawn } from 'node:child_process'
import { join } from 'node:path'
import { findFreePort } from './freePort'

/** Starts the game server, which restarts when its files change, and the app with hot reload. */
async function main() {
  const gamePort = await findFreePort(8080)
  const appPort = await findFreePort(gamePort + 1)
  const start = (command: string, args: string[], env: Record<string, string>) =>
    spawn(join('node_modules/.bin', command), args, { stdio: 'inherit', env: { ...process.env, ...env } })
  const children = [
    start('tsx', ['watch', 'scripts/devServer.ts'], { PORT: `${gamePort}` }),
    start('expo', ['start', '--offline', '--port', `${appPort}`], {
      EXPO_PUBLIC_SERVER_URL: `http://localhost:${gamePort}`,
      EXPO_NO_TELEMETRY: '1',
    }),
  ]
  for (const child of children) {
    child.once('exit', () => {
      for (const other of children) if (other !== child) other.kill()
    })
  }
  console.log(`The app runs at http://localhost:${appPort}`)
}

void main()
