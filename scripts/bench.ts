import { benchFrames } from './bench/frames'
import { benchLobby } from './bench/lobby'
import { benchTable } from './bench/table'
import { buildWeb } from './webBuild'

/** What a message costs at the table, how smoothly a full lobby scrolls, and what four open tables ask of a phone. */
async function main() {
  await benchTable()
  if (!(await buildWeb())) return
  await benchLobby()
  await benchFrames()
}
void main()
