import { createHash } from 'node:crypto'
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { runQuietly } from './run'

const BUILD_INPUTS = [
  'src',
  'public',
  'app.json',
  'app.config.js',
  'babel.config.js',
  'metro.config.js',
  'tsconfig.json',
  'package-lock.json',
]
const HASH_FILE = 'dist/.source-hash'

function listFiles(path: string): string[] {
  if (!existsSync(path)) return []
  if (!statSync(path).isDirectory()) return [path]
  return readdirSync(path)
    .sort()
    .flatMap((name) => listFiles(join(path, name)))
}

function computeSourceHash() {
  // The values of these variables are compiled into the app.
  const variables = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
  const hash = createHash('sha256').update(JSON.stringify(variables))
  for (const source of BUILD_INPUTS) {
    for (const file of listFiles(source)) if (!file.includes('.test.')) hash.update(file).update(readFileSync(file))
  }
  return hash.digest('hex')
}

/**
 * Adds a link to the poker layer's file to the page. `prefetchPokerLayer` needs this link, because the file's name
 * contains a hash of its content.
 */
function addPokerLayerLink() {
  const folder = '_expo/static/js/web'
  const pokerLayerFile = readdirSync(`dist/${folder}`).find((name) => name.startsWith('lazyScreens-'))
  if (!pokerLayerFile) throw new Error('The build has no separate file for the poker layer')
  const link = `<link id="tables" as="script" href="/${folder}/${pokerLayerFile}" />`
  writeFileSync('dist/index.html', readFileSync('dist/index.html', 'utf8').replace('</head>', `${link}</head>`))
}

/** Builds the browser app into `dist`, unless its sources are unchanged since the last build. */
export async function buildWeb(): Promise<boolean> {
  const hash = computeSourceHash()
  if (existsSync(HASH_FILE) && readFileSync(HASH_FILE, 'utf8') === hash) return true
  console.log('Building the browser app...')
  const isBuilt = await runQuietly('expo', ['export', '--platform', 'web', '--output-dir', 'dist'], {
    EXPO_OFFLINE: '1',
    EXPO_NO_TELEMETRY: '1',
    CI: '1',
  })
  if (!isBuilt) return false
  addPokerLayerLink()
  writeFileSync(HASH_FILE, hash)
  return true
}
