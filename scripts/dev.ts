import { spawn } from 'node:child_process'
import { freePort } from './freePort'

/** The game server restarts with its files; the app is updated in place while it runs. */
async function main() {
  const gamePort = await freePort(8080)
  const appPort = await freePort(gamePort + 1)
  const start = (args: string[], env: Record<string, string>) =>
    spawn('npx', ['--no-install', ...args], { stdio: 'inherit', env: { ...process.env, ...env } })
  const children = [
    start(['tsx', 'watch', 'scripts/devServer.ts'], { PORT: `${gamePort}` }),
    start(['expo', 'start', '--offline', '--port', `${appPort}`], {
      EXPO_PUBLIC_SERVER_URL: `http://localhost:${gamePort}`,
      EXPO_NO_TELEMETRY: '1',
    }),
  ]
  for (const child of children) {
    child.once('exit', () => {
      for (const other of children) if (other !== child) other.kill()
    })
  }
  console.log(`The app: http://localhost:${appPort}`)
}

void main()
