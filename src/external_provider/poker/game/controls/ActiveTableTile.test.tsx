import { act, render, screen } from '@testing-library/react'
import { useLayoutEffect } from 'react'
import { StaticKey } from '#poker/core/StaticKey'
import { newActiveTable } from '#poker/services/table/openTables/activeTables'
import { tellOpenTables } from '#poker/services/table/openTables/strip'
import { ActiveTableTile } from './ActiveTableTile'

const details = { lobbyId: 1, gameId: 1, isRitTable: false, maxPlayers: 6, smallBlind: 1, bigBlind: 2, serverURL: '' }

test('the seconds on a tile go with the turn, even when he has acted before the tile could listen', () => {
  const record = newActiveTable({ ...details, roomId: 7, boardId: '7', tournamentName: 'Heron' })
  StaticKey.ACTIVE_TABLES_DATA = [record]
  const turn = (seconds: number) => {
    Object.assign(record, { timerActive: seconds > 0, currentPlayerTimer: seconds })
    tellOpenTables()
  }
  function HastyPlayer() {
    useLayoutEffect(() => turn(0), [])
    return null
  }
  turn(15)
  render(
    <>
      <ActiveTableTile record={record} isInLobby />
      <HastyPlayer />
    </>,
  )
  expect(screen.queryByText('15')).toBeNull()
  act(() => turn(14))
  expect(screen.getByText('14')).toBeTruthy()
  act(() => {
    turn(13)
    turn(0)
  })
  expect(screen.queryByText(/^1\d$/)).toBeNull()
})
