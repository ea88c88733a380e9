import { StaticKey } from '#poker/core/StaticKey'
import { createLobbyProfileModelData } from '#poker/services/lobby/profile'
import { createLobbyTablesModelData } from '#poker/services/lobby/rows'
import type { PlayerInfo, TableList } from '#poker/services/protocol/lobbyMessages'
import {
  BROKEN_TEXT,
  generateMalformedMessages,
  getLobbyExample,
} from '#poker/services/protocol/testing/malformedMessages'
import { getTableTexts } from './list/tableTexts'

const profile = getLobbyExample('PlayerInfoRequest') as PlayerInfo
const list = getLobbyExample('TableRequest') as TableList

/** Returns what the lobby shows for these messages, or undefined if the profile contains no categories. */
function createLobby(playerInfo: unknown, tableList: unknown) {
  const player = createLobbyProfileModelData(playerInfo as PlayerInfo)
  if (!player) return undefined
  const rows = createLobbyTablesModelData(tableList as TableList, StaticKey.LOBBY_MAIN_CATEGORY!)
  const { realBalance, practiceBalance, categories } = player
  return { rows: rows.map(getTableTexts), records: JSON.stringify([realBalance, practiceBalance, categories, rows]) }
}

/** Search for "null" too, because `JSON.stringify` converts NaN to null. Valid lobby data contains no null. */
const hasInvalidText = (lobby: ReturnType<typeof createLobby>) =>
  !!lobby && /NaN|undefined|null|\[object/.test(JSON.stringify(lobby))

test('an invalid field in a lobby message never reaches the screen as NaN, null or an object', () => {
  const failures: string[] = []
  const checkLobby = (description: string, playerInfo: unknown, tableList: unknown) => {
    const lobby = createLobby(playerInfo, tableList)
    if (hasInvalidText(lobby) || lobby?.records.includes(`{"${BROKEN_TEXT}"`))
      failures.push(`${description}: ${JSON.stringify(lobby)}`)
  }
  checkLobby('valid messages', profile, list)
  for (const { description, message } of generateMalformedMessages(profile)) checkLobby(description, message, list)
  for (const { description, message } of generateMalformedMessages(list)) checkLobby(description, profile, message)
  expect(failures).toEqual([])
})

test('empty entries in the list of tables are skipped', () => {
  const [entry] = list.lobbyDetailsMap[19]!
  const lobby = createLobby(profile, { ...list, lobbyDetailsMap: { 19: [null, entry, undefined] } })
  expect(lobby?.rows).toMatchObject([{ title: 'Harbour', blinds: '1/2' }])
})
