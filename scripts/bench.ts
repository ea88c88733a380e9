import { benchLobby } from './bench/lobby'
import { benchTable } from './bench/table'
import { buildWeb } from './webBuild'

/** What a message costs at the table, and how smoothly a full lobby scrolls. */
async function main() {
  await benchTable()
  if (await buildWeb()) await benchLobby()
}
void main()
