import { act, fireEvent, render, screen } from '@testing-library/react'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { sessions } from '#poker/services/table/GameDataService'
import { newActiveTable } from '#poker/services/table/openTables/activeTables'
import { tellOpenTables } from '#poker/services/table/openTables/strip'
import { boardWith, keepRequests, OWN, tableWith } from '#poker/services/table/testing/scene'
import { TableCommonPopUpContainer } from './TableCommonPopUpContainer'

const Kind = StaticKey.GAME_POPUP_TYPE
const TOURNAMENT = 2
const details = { lobbyId: 1, gameId: 1, isRitTable: false, maxPlayers: 6, smallBlind: 1, bigBlind: 2, serverURL: '' }

/** The popups above a table at which the own player sits. */
function popups({ lobbyId = 1 } = {}) {
  const { table } = tableWith(boardWith({ 0: OWN }, { lobbyId }))
  const { asked } = keepRequests(table, ['sendExitTableRequest', 'themeEngineRequest'])
  sessions.set('7', table)
  Object.assign(StaticKey.PROFILE_INFO_DATA!, { avatar: '1', realBalance: 80, practiceBalance: 500 })
  render(<TableCommonPopUpContainer />)
  return {
    asked,
    ask: (kind: number, options: unknown = { status: true, boardId: '7', roomId: 7, lobbyId }) =>
      act(() => {
        StaticKey.GLOBAL_EMITTER.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, kind, options)
        jest.advanceTimersByTime(200)
      }),
  }
}
const press = (name: string) =>
  act(async () => {
    fireEvent.click(screen.getByText(name))
    await jest.advanceTimersByTimeAsync(300)
  })

beforeEach(async () => {
  jest.useFakeTimers()
  await StaticKey.languageChangeUpdate()
})
afterEach(() => sessions.clear())

test('a player leaves his table through the menu, after he has said yes', async () => {
  const { ask, asked } = popups()
  ask(Kind.SHOW_HAMBURGER_MENU)
  screen.getByText('$ 80')
  await press('Exit table')
  expect(screen.queryByText('Back to lobby')).toBeNull()
  expect(asked).toEqual([])
  await press('Yes')
  expect(asked).toEqual([['sendExitTableRequest', 7, '7']])
  expect(screen.queryByRole('dialog')).toBeNull()
})

test('a tournament seat cannot be left, and its note says what leaving the table means', async () => {
  const { ask } = popups({ lobbyId: TOURNAMENT })
  ask(Kind.SHOW_HAMBURGER_MENU)
  expect(screen.queryByText('Leave Seat')).toBeNull()
  await press('Exit table')
  screen.getByText(/Blinds will be reduced/)
})

test('a theme is chosen for felt and room together, and sent once it is applied', async () => {
  const { ask, asked } = popups()
  ask(Kind.SHOW_HAMBURGER_MENU)
  await press('Table Themes')
  fireEvent.click(screen.getByRole('radio', { name: 'Table Theme 3' }))
  await press('Cards Back')
  fireEvent.click(screen.getByRole('radio', { name: 'Cards Back 2' }))
  expect(asked).toEqual([])
  await press('Apply')
  const theme = expect.objectContaining({ tableType: 2, backGroundType: 2, backCardType: 1 }) as object
  expect(asked).toEqual([['themeEngineRequest', theme]])
})

test('a table that asks him is seen above his chat, and one press leads there', async () => {
  const heron = newActiveTable({ ...details, roomId: 7, boardId: '7', tournamentName: 'Heron' })
  const osprey = { ...newActiveTable({ ...details, roomId: 8, boardId: '8', tournamentName: 'Osprey' }), active: false }
  StaticKey.ACTIVE_TABLES_DATA = [heron, osprey]
  const { ask } = popups()
  ask(Kind.SHOW_CHAT_POPUP)
  const tile = (name: string) => screen.queryByRole('button', { name: `Open table ${name}` })
  expect([tile('Heron'), tile('Osprey')]).toEqual([null, null])
  osprey.timerActive = true
  act(tellOpenTables)
  expect(tile('Heron')).toBeNull()
  fireEvent.click(tile('Osprey')!)
  expect([screen.queryByRole('dialog'), heron.active, osprey.active]).toEqual([null, false, true])
})

test('the drawer of a table that is being found again says that it has nothing to offer', async () => {
  const { ask } = popups()
  ask(Kind.SHOW_SETTINGS_MENU)
  screen.getByText('No Data available')
  ask(Kind.CLOSE_ALL_POPUPS, true)
  expect(screen.queryByRole('dialog')).toBeNull()
})
