import { createHash } from 'node:crypto'
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { runQuietly } from './run'

const SOURCES = [
  'src',
  'public',
  'app.json',
  'app.config.js',
  'babel.config.js',
  'metro.config.js',
  'tsconfig.json',
  'package-lock.json',
]
const STAMP = 'dist/.source-hash'

function filesOf(path: string): string[] {
  if (!existsSync(path)) return []
  if (!statSync(path).isDirectory()) return [path]
  return readdirSync(path)
    .sort()
    .flatMap((name) => filesOf(join(path, name)))
}

function sourceHash() {
  const hash = createHash('sha256').update(process.env.EXPO_PUBLIC_BUILD_KIND ?? '')
  for (const source of SOURCES) {
    for (const file of filesOf(source)) if (!file.includes('.test.')) hash.update(file).update(readFileSync(file))
  }
  return hash.digest('hex')
}

/** The page keeps the address of the poker layer, which changes with each build, until the sign-in has it fetched. */
function nameTables() {
  const folder = '_expo/static/js/web'
  const tables = readdirSync(`dist/${folder}`).find((name) => name.startsWith('layer-'))
  if (!tables) throw new Error('The build has no file of its own for the poker layer')
  const link = `<link id="tables" as="script" href="/${folder}/${tables}" />`
  writeFileSync('dist/index.html', readFileSync('dist/index.html', 'utf8').replace('</head>', `${link}</head>`))
}

/** Builds the browser app into "dist" when its sources have changed since the last time. */
export async function buildWeb(): Promise<boolean> {
  const hash = sourceHash()
  if (existsSync(STAMP) && readFileSync(STAMP, 'utf8') === hash) return true
  console.log('Building the browser app...')
  const built = await runQuietly('expo', ['export', '--platform', 'web', '--output-dir', 'dist'], {
    EXPO_OFFLINE: '1',
    EXPO_NO_TELEMETRY: '1',
    CI: '1',
  })
  if (!built) return false
  nameTables()
  writeFileSync(STAMP, hash)
  return true
}
