import { spawn } from 'node:child_process'

const GAME = 'http://localhost:8080'

/** The game server restarts with its files; the app is updated in place while it runs. */
const children = [
  spawn('npx', ['--no-install', 'tsx', 'watch', 'scripts/devServer.ts'], { stdio: 'inherit' }),
  spawn('npx', ['--no-install', 'expo', 'start', '--offline', '--port', '8081'], {
    stdio: 'inherit',
    env: { ...process.env, EXPO_PUBLIC_SERVER_URL: GAME, EXPO_NO_TELEMETRY: '1' },
  }),
]
for (const child of children) {
  child.once('exit', () => {
    for (const other of children) if (other !== child) other.kill()
  })
}
console.log('The app: http://localhost:8081')
