import { act, render, screen } from '@testing-library/react'
import { useLayoutEffect } from 'react'
import { ActiveTableLoadingFrom } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { createActiveTable } from '#poker/services/table/openTables/activeTables'
import { emitAllTileUpdates } from '#poker/services/table/openTables/tableStrip'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { VisibilityContext } from '#shared/views/visibility'
import { ActiveTable } from './ActiveTable'
import { ActiveTableTile } from './ActiveTableTile'

const details = { lobbyId: 1, gameId: 1, isRitTable: false, maxPlayers: 6, smallBlind: 1, bigBlind: 2, serverURL: '' }

test('the countdown on a tile ends with the turn, even if the player acts before the tile subscribes', () => {
  const record = createActiveTable({ ...details, roomId: 7, boardId: '7', tournamentName: 'Heron' })
  StaticKey.ACTIVE_TABLES_DATA = [record]
  const setSecondsLeft = (seconds: number) => {
    Object.assign(record, { timerActive: seconds > 0, currentPlayerTimer: seconds })
    emitAllTileUpdates()
  }
  function HastyPlayer() {
    useLayoutEffect(() => setSecondsLeft(0), [])
    return null
  }
  setSecondsLeft(15)
  render(
    <>
      <ActiveTableTile record={record} isInLobby />
      <HastyPlayer />
    </>,
  )
  expect(screen.queryByText('15')).toBeNull()
  act(() => setSecondsLeft(14))
  expect(screen.getByText('14')).toBeTruthy()
  act(() => {
    setSecondsLeft(13)
    setSecondsLeft(0)
  })
  expect(screen.queryByText(/^1\d$/)).toBeNull()
})

test('the table strip of a hidden table is up to date when the table becomes visible', () => {
  const createRecord = (boardId: string, tournamentName: string) =>
    createActiveTable({ ...details, roomId: Number(boardId), boardId, tournamentName })
  StaticKey.ACTIVE_TABLES_DATA = [createRecord('7', 'Heron')]
  const renderStrip = (isVisible: boolean) => (
    <VisibilityContext value={isVisible}>
      <ActiveTable loadingFrom={ActiveTableLoadingFrom.GAME} />
    </VisibilityContext>
  )
  const getTileLabels = () => screen.getAllByRole('button').map((tile) => tile.getAttribute('aria-label'))
  const { rerender } = render(renderStrip(false))
  StaticKey.ACTIVE_TABLES_DATA.push(createRecord('8', 'Osprey'))
  act(() => void emitPokerEvent('ON_ACTIVE_TABLE_UPDATE', true))
  rerender(renderStrip(true))
  expect(getTileLabels()).toEqual(['Open table Heron', 'Open table Osprey'])
  StaticKey.ACTIVE_TABLES_DATA.shift()
  act(() => void emitPokerEvent('ON_ACTIVE_TABLE_UPDATE', true))
  expect(getTileLabels()).toEqual(['Open table Osprey'])
})
