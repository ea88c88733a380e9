import { act, fireEvent, render, screen } from '@testing-library/react'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { GameDataService } from '#poker/services/table/GameDataService'
import { createActiveTable } from '#poker/services/table/openTables/activeTables'
import { emitAllTileUpdates } from '#poker/services/table/openTables/tableStrip'
import { createTestBoard, OWN_PLAYER, createTestTable } from '#poker/services/table/testing/scene'
import { ViewState } from '#shared/ViewState'
import { PopUpContainer } from './PopUpContainer'

const details = { lobbyId: 1, gameId: 1, isRitTable: false, maxPlayers: 6, smallBlind: 1, bigBlind: 2, serverURL: '' }

test('a turn that starts while the top-up is open shows a table tile that leads to the action buttons', async () => {
  await StaticKey.languageChangeUpdate()
  const { table, board } = createTestTable(createTestBoard({ 0: OWN_PLAYER }))
  Object.assign(table, { connection: { state: new ViewState({ kind: 'live' }) } })
  const heron = createActiveTable({ ...details, roomId: 7, boardId: '7', tournamentName: 'Heron' })
  StaticKey.ACTIVE_TABLES_DATA = [heron]
  render(<PopUpContainer table={table} record={heron} actions={undefined as never} />)
  act(() => void table.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, StaticKey.GAME_POPUP_TYPE.SHOW_TOPUP_POPUP, true))
  const tile = () => screen.queryByRole('button', { name: 'Open table Heron' })
  expect([screen.queryAllByText('Topup').length > 0, tile()]).toEqual([true, null])
  heron.timerActive = true
  act(emitAllTileUpdates)
  // The tile isn't shown for the countdown alone, because the countdown also runs while a seat is reserved.
  expect(tile()).toBeNull()
  board.userActions.actionModel.show = true
  heron.currentPlayerTimer = 19
  act(emitAllTileUpdates)
  fireEvent.click(tile()!)
  expect([screen.queryAllByText('Topup'), tile()]).toEqual([[], null])
})

test('a rebuy offer ends with its countdown, even if the server does not send the end', () => {
  jest.useFakeTimers()
  const heron = createActiveTable({ ...details, lobbyId: 2, roomId: 7, boardId: '7', tournamentName: 'Heron' })
  StaticKey.ACTIVE_TABLES_DATA = [heron]
  const table = new GameDataService('7')
  table.boardModel = createTestBoard({ 0: OWN_PLAYER }, { lobbyId: 2 })
  render(<PopUpContainer table={table} record={heron} actions={undefined as never} />)
  const offer = { action: 'RebuyAutoButtonResponse', totalTimerValue: 20, userDetails: { 42: { buttonShow: true } } }
  act(() => table.responseAccumulator({ data: { classObj: { ...offer, timeCounter: 1 } } }))
  const isOffered = () => [screen.queryAllByText('Rebuy').length > 0, heron.timerActive]
  expect(isOffered()).toEqual([true, true])
  act(() => jest.advanceTimersByTime(1000))
  expect(isOffered()).toEqual([false, false])
})
