import { act, fireEvent, render, screen } from '@testing-library/react'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { PopupOptions } from '#poker/core/PokerEvents'
import { StaticKey } from '#poker/core/StaticKey'
import { tableSessions } from '#poker/services/table/GameDataService'
import { createActiveTable } from '#poker/services/table/openTables/activeTables'
import { emitAllTileUpdates } from '#poker/services/table/openTables/tableStrip'
import { createTestBoard, recordRequests, OWN_PLAYER, createTestTable } from '#poker/services/table/testing/scene'
import { TableCommonPopUpContainer } from './TableCommonPopUpContainer'

const Kind = StaticKey.GAME_POPUP_TYPE
const TOURNAMENT = 2
const details = { lobbyId: 1, gameId: 1, isRitTable: false, maxPlayers: 6, smallBlind: 1, bigBlind: 2, serverURL: '' }

/** Renders the shared popups above a table where the player is seated. */
function renderPopups({ lobbyId = 1 } = {}) {
  const { table } = createTestTable(createTestBoard({ 0: OWN_PLAYER }, { lobbyId }))
  const { requests } = recordRequests(table, ['sendExitTableRequest', 'themeEngineRequest'])
  tableSessions.set('7', table)
  Object.assign(StaticKey.PROFILE_INFO_DATA!, { avatar: '1', realBalance: 80, practiceBalance: 500 })
  render(<TableCommonPopUpContainer />)
  return {
    requests,
    requestPopup: (kind: number, options: PopupOptions | true = { status: true, boardId: '7', roomId: 7, lobbyId }) =>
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
afterEach(() => tableSessions.clear())

test('"Exit table" in the menu leaves the table once the player has confirmed', async () => {
  const { requestPopup, requests } = renderPopups()
  requestPopup(Kind.SHOW_HAMBURGER_MENU)
  screen.getByText('$ 80')
  await press('Exit table')
  expect(screen.queryByText('Back to lobby')).toBeNull()
  expect(requests).toEqual([])
  await press('Yes')
  expect(requests).toEqual([['sendExitTableRequest', 7, '7']])
  expect(screen.queryByRole('dialog')).toBeNull()
})

test('the menu of a tournament table has no "Leave Seat", and "Exit table" explains the consequences', async () => {
  const { requestPopup } = renderPopups({ lobbyId: TOURNAMENT })
  requestPopup(Kind.SHOW_HAMBURGER_MENU)
  expect(screen.queryByText('Leave Seat')).toBeNull()
  await press('Exit table')
  screen.getByText(/Blinds will be reduced/)
})

test('choosing a table theme sets felt and background together, and "Apply" sends the choice', async () => {
  const { requestPopup, requests } = renderPopups()
  requestPopup(Kind.SHOW_HAMBURGER_MENU)
  await press('Table Themes')
  fireEvent.click(screen.getByRole('radio', { name: 'Table Theme 3' }))
  await press('Cards Back')
  fireEvent.click(screen.getByRole('radio', { name: 'Cards Back 2' }))
  expect(requests).toEqual([])
  await press('Apply')
  const theme = expect.objectContaining({ tableType: 2, backGroundType: 2, backCardType: 1 }) as object
  expect(requests).toEqual([['themeEngineRequest', theme]])
})

test('a typed bet preset is saved when the popup closes while its field still has the focus', async () => {
  StaticKey.THEME_ENGINE_OBJECT.customBet = { blind: 0, preFlop: { 1: '3x' }, postFlop: {} }
  const { requestPopup, requests } = renderPopups()
  requestPopup(Kind.SHOW_BETTING_OPTIONS)
  const field = screen.getByLabelText('Button 1 preFlop')
  act(() => field.focus())
  fireEvent.change(field, { target: { value: '4' } })
  fireEvent.click(screen.getByLabelText('Close'))
  await act(() => jest.advanceTimersByTimeAsync(300))
  expect(requests).toMatchObject([['themeEngineRequest', { customBet: { preFlop: { 1: '4x' } } }]])
})

test('a table that is waiting for the player is shown above the chat, and one tap opens it', async () => {
  const heron = createActiveTable({ ...details, roomId: 7, boardId: '7', tournamentName: 'Heron' })
  const osprey = {
    ...createActiveTable({ ...details, roomId: 8, boardId: '8', tournamentName: 'Osprey' }),
    active: false,
  }
  StaticKey.ACTIVE_TABLES_DATA = [heron, osprey]
  const { requestPopup } = renderPopups()
  requestPopup(Kind.SHOW_CHAT_POPUP)
  const tile = (name: string) => screen.queryByRole('button', { name: `Open table ${name}` })
  expect([tile('Heron'), tile('Osprey')]).toEqual([null, null])
  osprey.timerActive = true
  act(emitAllTileUpdates)
  expect(tile('Heron')).toBeNull()
  fireEvent.click(tile('Osprey')!)
  expect([screen.queryByRole('dialog'), heron.active, osprey.active]).toEqual([null, false, true])
})

test('the settings drawer says "No Data available" if the table has sent no settings', async () => {
  const { requestPopup } = renderPopups()
  requestPopup(Kind.SHOW_SETTINGS_MENU)
  screen.getByText('No Data available')
  requestPopup(Kind.CLOSE_ALL_POPUPS, true)
  expect(screen.queryByRole('dialog')).toBeNull()
})
