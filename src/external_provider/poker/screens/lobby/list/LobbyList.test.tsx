import { act, fireEvent, render, screen, waitFor } from '@testing-library/react'
import type { LobbyRow } from '#poker/core/lobbyModel'
import { type DataService, lobbyClients } from '#poker/services/lobby/DataService'
import { hasLoadFailed, isReloading } from '#poker/services/lobby/loadFailure'
import { createLobbyTable } from '#poker/services/lobby/rows'
import { createTableEntry, enterLobby } from '#poker/services/lobby/testing/lobbyFixtures'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { LobbyList } from './LobbyList'

const showRows = (tableList: LobbyRow[]) =>
  act(() => void emitPokerEvent('LOBBY_TABLE_LISTING_UPDATE', { tableList, isRefreshTable: true }))

test('a lobby that could not load says so in place of the rows or below them, and "Try again" reloads it', async () => {
  enterLobby()
  const reload = jest.fn(async () => hasLoadFailed.show(false))
  lobbyClients.set('/ws/mainLobby', { reload } as Partial<DataService> as DataService)
  render(<LobbyList />)
  act(() => hasLoadFailed.show(true))
  showRows([])
  expect(screen.getByRole('alert').textContent).toContain('Communication problem')
  expect(screen.queryByText(/No tables/)).toBeNull()
  // On return from a table, the lobby reloads at once, so the error is out of date.
  act(() => isReloading.show(true))
  expect(screen.getByRole('alert').textContent).toBe('Loading...')
  const button = screen.getByRole<HTMLButtonElement>('button', { name: 'Try again' })
  // A disabled button would lose the keyboard focus.
  expect([button.disabled, button.getAttribute('aria-busy')]).toEqual([false, 'true'])
  fireEvent.click(button)
  act(() => isReloading.show(false))

  showRows([createLobbyTable(createTableEntry({ tournamentName: 'Oak' }))])
  fireEvent.click(screen.getByRole('button', { name: 'Try again' }))
  await waitFor(() => expect(screen.queryByRole('alert')).toBeNull())
  expect(screen.getByText('Oak')).toBeTruthy()
  lobbyClients.clear()
})
