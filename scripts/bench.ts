import { benchFrames } from './bench/frames'
import { benchGrowth } from './bench/growth'
import { benchLobby } from './bench/lobby'
import { benchStart } from './bench/start'
import { benchTable } from './bench/table'
import { buildWeb } from './webBuild'

/** Each opens a built app in the browser; several minutes of play come only when they are asked for. */
const BENCHES: Record<string, (webRoot: string) => Promise<void>> = {
  lobby: benchLobby,
  tables: benchFrames,
  start: benchStart,
  growth: benchGrowth,
}
const USUAL = ['messages', 'lobby', 'tables', 'start']

/**
 * `npm run bench` measures the usual things, `npm run bench tables` one of them. Folders of built apps behind the name
 * are measured in their order: on a busy machine only figures that were taken by turns can be compared.
 */
async function main() {
  const [only, ...webRoots] = process.argv.slice(2)
  for (const name of only ? [only] : USUAL) {
    if (name === 'messages') await benchTable()
    else if (!BENCHES[name])
      throw new Error(`There is no bench "${name}"; there are ${Object.keys(BENCHES).join(', ')}`)
    else if (!webRoots.length && !(await buildWeb())) return
    for (const webRoot of webRoots.length ? webRoots : ['dist']) {
      if (webRoots.length) console.log(`\n${webRoot}`)
      await BENCHES[name]?.(webRoot)
    }
  }
}
void main()
