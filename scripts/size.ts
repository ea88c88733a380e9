import { eachMapping, TraceMap } from '@jridgewell/trace-mapping'
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { brotliCompressSync } from 'node:zlib'
import { run } from './run'
import { bundlePrefetchScript } from './webBuild'

const MAX_FIRST_LOAD_BYTES = 170 * 1024

/** Returns the size in bytes after compression, as browsers download the text. */
const getCompressedSize = (text: string) => brotliCompressSync(text).length
const formatKilobytes = (bytes: number) => `${(bytes / 1024).toFixed(0)} KB`

/** Returns the npm package that a source file belongs to or, for the app's own code, its folder in `src`. */
function getPackageOrFolder(source: string) {
  const packageMatch = /.*node_modules\/((?:@[^/]+\/)?[^/]+)/.exec(source)
  if (packageMatch) return packageMatch[1] ?? source
  return /src\/(external_provider\/poker|[^/]+)/.exec(source)?.[0] ?? 'start of the bundle'
}

/** Adds the lines of a bundle to `parts`, by package or folder. The bundler writes one module per line. */
function addLinesToParts(parts: Map<string, string[]>, bundle: string, sourceMap: string) {
  const owners = new Map<number, string>()
  eachMapping(new TraceMap(sourceMap), ({ generatedLine, source }) => {
    if (source && !owners.has(generatedLine)) owners.set(generatedLine, getPackageOrFolder(source))
  })
  bundle.split('\n').forEach((line, index) => {
    const part = owners.get(index + 1) ?? 'start of the bundle'
    parts.set(part, [...(parts.get(part) ?? []), line])
  })
}

/**
 * Prints the compressed size of the page and of the scripts that it loads at the start, and the five largest parts of
 * the scripts. Fails if the size exceeds the limit.
 */
async function main() {
  const folder = mkdtempSync(join(tmpdir(), 'brenvale-size-'))
  try {
    const args = ['export', '--platform', 'web', '--source-maps', '--output-dir', folder]
    const environment = { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1', EXPO_PUBLIC_BUILD_KIND: 'release' }
    if (!(await run('expo', args, environment))) process.exit(1)
    const page = readFileSync(join(folder, 'index.html'), 'utf8')
    const scripts = [...page.matchAll(/src="(\/_expo[^"]+\.js)"/g)].map((match) => match[1] ?? '')
    let total = getCompressedSize(page) + getCompressedSize(await bundlePrefetchScript())
    const parts = new Map<string, string[]>()
    for (const script of scripts) {
      const bundle = readFileSync(join(folder, script), 'utf8')
      total += getCompressedSize(bundle)
      addLinesToParts(parts, bundle, readFileSync(join(folder, `${script}.map`), 'utf8'))
    }
    console.log(`\nFirst load, compressed: ${formatKilobytes(total)} (limit: ${formatKilobytes(MAX_FIRST_LOAD_BYTES)})`)
    if (total > MAX_FIRST_LOAD_BYTES) process.exitCode = 1
    const partSizes = [...parts]
      .map(([part, lines]) => ({ part, size: getCompressedSize(lines.join('\n')) }))
      .sort((a, b) => b.size - a.size)
    for (const { part, size } of partSizes.slice(0, 5)) console.log(`${formatKilobytes(size).padStart(8)}  ${part}`)
  } finally {
    rmSync(folder, { recursive: true, force: true })
  }
}

void main()
