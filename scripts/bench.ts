import { benchTables } from './bench/tables'
import { benchGrowth } from './bench/growth'
import { benchLobby } from './bench/lobby'
import { benchStart } from './bench/start'
import { benchMessages } from './bench/messages'
import { buildWeb } from './webBuild'

/**
 * Benchmarks that open the built app in a browser. `growth` takes several minutes, so it runs only when requested by
 * name.
 */
const BENCHMARKS: Record<string, (webRoot: string) => Promise<void>> = {
  lobby: benchLobby,
  tables: benchTables,
  start: benchStart,
  growth: benchGrowth,
}
const DEFAULT_BENCHMARKS = ['messages', 'lobby', 'tables', 'start']

/**
 * `npm run bench` runs the default benchmarks, `npm run bench tables` only the one named "tables". To compare two
 * builds, list their folders alternately after the benchmark's name, several times each, because the load on the
 * machine varies: `npm run bench tables old new old new`.
 */
async function main() {
  const [only, ...webRoots] = process.argv.slice(2)
  for (const name of only ? [only] : DEFAULT_BENCHMARKS) {
    if (name === 'messages') await benchMessages()
    else if (!BENCHMARKS[name])
      throw new Error(`Unknown benchmark "${name}". Available: messages, ${Object.keys(BENCHMARKS).join(', ')}`)
    else if (!webRoots.length && !(await buildWeb())) process.exit(1)
    for (const webRoot of webRoots.length ? webRoots : ['dist']) {
      if (webRoots.length) console.log(`\n${webRoot}`)
      await BENCHMARKS[name]?.(webRoot)
    }
  }
}
void main()
