import { LOBBY_FILTER } from '#poker/core/LobbyFilter'
import type { LobbyRow } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { updateTablesOnSubFilterSelection } from '#poker/services/lobby/filters'
import { createLobbyProfileModelData } from '#poker/services/lobby/profile'
import { createLobbyTablesModelData } from '#poker/services/lobby/rows'
import type { PlayerInfo } from '#poker/services/protocol/lobbyMessages'
import { startServer, type RunningServer } from '../index'
import { enterLobby } from './testClient'

let server: RunningServer
beforeAll(async () => {
  server = await startServer({ changesPerSecond: 0 })
})
afterAll(() => server.close())

/** Applies the app's own filters, to count the rows that a player sees after each tap. */
test('every tab, chip and filter of the lobby shows some rows and hides others, and every row has a tab', async () => {
  const { send, socket } = await enterLobby(server, 1)
  const profile = createLobbyProfileModelData((await send('PlayerInfoRequest')) as PlayerInfo)
  const uselessControls: string[] = []
  const rowsWithoutTab: LobbyRow[] = []
  let controls = 0
  for (const main of profile?.categories ?? []) {
    const list = await send('TableRequest', { lobbyId: main.id })
    const rows = createLobbyTablesModelData(list, main)
    const checkRows = (control: string) => {
      const shownRows = updateTablesOnSubFilterSelection()
      const count = shownRows.length
      controls += 1
      if (count === 0 || count === rows.length)
        uselessControls.push(`${main.title}, ${control}: ${count} of ${rows.length}`)
      return shownRows
    }
    StaticKey.LOBBY_MAIN_CATEGORY = main
    StaticKey.LOBBY_MIDDLE_CATEGORY = undefined
    StaticKey.LOBBY_SUB_CATEGORY = undefined
    const tabs = main.middleCategories?.slice(1) ?? []
    const rowsInTabs = tabs.flatMap((tab) => {
      StaticKey.LOBBY_MIDDLE_CATEGORY = tab
      return checkRows(tab.title)
    })
    if (tabs.length > 0) rowsWithoutTab.push(...rows.filter((row) => !rowsInTabs.includes(row)))
    StaticKey.LOBBY_MIDDLE_CATEGORY = undefined
    for (const chip of main.subCategories ?? []) {
      StaticKey.LOBBY_SUB_CATEGORY = { ...chip, highlight: true }
      checkRows(`chip ${chip.title}`)
    }
    StaticKey.LOBBY_SUB_CATEGORY = undefined
    if (main.id > 2) continue
    const filters = main.id === 2 ? LOBBY_FILTER.tournamentGames : LOBBY_FILTER.cashPracticeGames
    for (const { filters: items, ...group } of filters) {
      for (const item of items.slice(1)) {
        const model = [{ ...group, subFilters: [{ ...item, selected: true }] }]
        StaticKey.TOURNAMENT_FILTER_DATA = model
        StaticKey.CASH_PRACTICE_FILTER_DATA = model
        checkRows(`${group.title} ${item.title}`)
      }
    }
    StaticKey.TOURNAMENT_FILTER_DATA = []
    StaticKey.CASH_PRACTICE_FILTER_DATA = []
  }
  expect(uselessControls).toEqual([])
  expect(rowsWithoutTab.map(({ tournamentName }) => tournamentName)).toEqual([])
  expect(controls).toBeGreaterThan(60)
  socket.disconnect()
})
