import { act, fireEvent, render, screen } from '@testing-library/react'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { newActiveTable } from '#poker/services/table/openTables/activeTables'
import { tellOpenTables } from '#poker/services/table/openTables/strip'
import { boardWith, OWN, tableWith } from '#poker/services/table/testing/scene'
import { ViewState } from '#shared/ViewState'
import { PopUpContainer } from './PopUpContainer'

const details = { lobbyId: 1, gameId: 1, isRitTable: false, maxPlayers: 6, smallBlind: 1, bigBlind: 2, serverURL: '' }

test('a player who is asked while he tops up sees it, and one press leads to his buttons', async () => {
  await StaticKey.languageChangeUpdate()
  const { table, board } = tableWith(boardWith({ 0: OWN }))
  Object.assign(table, { connection: { state: new ViewState({ kind: 'live' }) } })
  const heron = newActiveTable({ ...details, roomId: 7, boardId: '7', tournamentName: 'Heron' })
  StaticKey.ACTIVE_TABLES_DATA = [heron]
  render(<PopUpContainer table={table} record={heron} actions={undefined as never} />)
  act(() => void table.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, StaticKey.GAME_POPUP_TYPE.SHOW_TOPUP_POPUP, true))
  const tile = () => screen.queryByRole('button', { name: 'Open table Heron' })
  expect([screen.queryAllByText('Topup').length > 0, tile()]).toEqual([true, null])
  heron.timerActive = true
  act(tellOpenTables)
  // Seconds run for a held seat as well.
  expect(tile()).toBeNull()
  board.userActions.actionModel.show = true
  heron.currentPlayerTimer = 19
  act(tellOpenTables)
  fireEvent.click(tile()!)
  expect([screen.queryAllByText('Topup'), tile()]).toEqual([[], null])
})
