import { createHash } from 'node:crypto'
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { build } from 'esbuild'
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

const SCRIPT_FOLDER = '_expo/static/js/web'

const addToHead = (tag: string) =>
  writeFileSync('dist/index.html', readFileSync('dist/index.html', 'utf8').replace('</head>', `${tag}</head>`))

/**
 * Adds a link to the poker layer's file to the page. `prefetchPokerLayer` needs this link, because the file's name
 * contains a hash of its content.
 */
function addPokerLayerLink() {
  const pokerLayerFile = readdirSync(`dist/${SCRIPT_FOLDER}`).find((name) => name.startsWith('lazyScreens-'))
  if (!pokerLayerFile) throw new Error('The build has no separate file for the poker layer')
  addToHead(`<link id="tables" as="script" href="/${SCRIPT_FOLDER}/${pokerLayerFile}" />`)
}

/** Returns the script that requests the operator's configuration while the browser is still downloading the app. */
export async function bundlePrefetchScript() {
  const { EXPO_PUBLIC_BUILD_KIND = '', EXPO_PUBLIC_SERVER_URL = '' } = process.env
  const { outputFiles } = await build({
    entryPoints: ['src/prefetchRootConfig.ts'],
    bundle: true,
    minify: true,
    write: false,
    resolveExtensions: ['.web.ts', '.ts'],
    define: {
      'process.env.EXPO_OS': '"web"',
      'process.env.NODE_ENV': '"production"',
      'process.env.EXPO_PUBLIC_BUILD_KIND': JSON.stringify(EXPO_PUBLIC_BUILD_KIND),
      'process.env.EXPO_PUBLIC_SERVER_URL': JSON.stringify(EXPO_PUBLIC_SERVER_URL),
    },
  })
  return outputFiles[0]!.text
}

async function addPrefetchScript() {
  const script = await bundlePrefetchScript()
  const hash = createHash('sha256').update(script).digest('hex').slice(0, 32)
  const path = `/${SCRIPT_FOLDER}/prefetchRootConfig-${hash}.js`
  writeFileSync(`dist${path}`, script)
  addToHead(`<script src="${path}" async></script>`)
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
  await addPrefetchScript()
  writeFileSync(HASH_FILE, hash)
  return true
}
