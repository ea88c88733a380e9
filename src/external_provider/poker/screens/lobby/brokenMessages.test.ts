import { StaticKey } from '#poker/core/StaticKey'
import { createLobbyProfileModelData } from '#poker/services/lobby/profile'
import { createLobbyTablesModelData } from '#poker/services/lobby/rows'
import type { PlayerInfo, TableList } from '#poker/services/protocol/lobbyMessages'
import { BROKEN, brokenOnes, lobbyExample } from '#poker/services/protocol/testing/broken'
import { tableTexts } from './list/tableTexts'

const profile = lobbyExample('PlayerInfoRequest') as PlayerInfo
const list = lobbyExample('TableRequest') as TableList

/** What the lobby says of the player and his tables; nothing without a menu. */
function lobbyWith(answer: unknown, tables: unknown) {
  const player = createLobbyProfileModelData(answer as PlayerInfo)
  if (!player) return undefined
  const rows = createLobbyTablesModelData(tables as TableList, StaticKey.LOBBY_MAIN_CATEGORY!)
  const { realBalance, practiceBalance, categories } = player
  return { rows: rows.map(tableTexts), said: JSON.stringify([realBalance, practiceBalance, categories, rows]) }
}

/** JSON writes NaN as null, and a good lobby has none. */
const isStrange = (lobby: ReturnType<typeof lobbyWith>) =>
  !!lobby && /NaN|undefined|null|\[object/.test(JSON.stringify(lobby))

test('a broken field of the lobby costs a name, an amount or a row, never the list', () => {
  const faults: string[] = []
  const look = (what: string, answer: unknown, tables: unknown) => {
    const lobby = lobbyWith(answer, tables)
    if (isStrange(lobby) || lobby?.said.includes(`{"${BROKEN}"`)) faults.push(`${what}: ${JSON.stringify(lobby)}`)
  }
  look('good', profile, list)
  for (const { what, message } of brokenOnes(profile)) look(what, message, list)
  for (const { what, message } of brokenOnes(list)) look(what, profile, message)
  expect(faults).toEqual([])
})

test('what is no table is left out of the list', () => {
  const [entry] = list.lobbyDetailsMap[19]!
  const lobby = lobbyWith(profile, { ...list, lobbyDetailsMap: { 19: [null, entry, undefined] } })
  expect(lobby?.rows).toMatchObject([{ title: 'Harbour', blinds: '1/2' }])
})
