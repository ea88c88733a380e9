import { act, fireEvent, render, screen } from '@testing-library/react'
import { Text } from 'react-native'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { createActiveTable } from '#poker/services/table/openTables/activeTables'
import { LobbySheet } from './LobbySheet'
import { SheetController } from './SheetController'

const details = { lobbyId: 1, gameId: 1, isRitTable: false, maxPlayers: 6, smallBlind: 1, bigBlind: 2, serverURL: '' }

test('an open sheet shows the tile of the waiting table only, and pressing it opens the table', () => {
  const table = (roomId: number, tournamentName: string, timerActive: boolean) => ({
    ...createActiveTable({ ...details, roomId, boardId: `${roomId}`, tournamentName }),
    active: false,
    timerActive,
  })
  StaticKey.ACTIVE_TABLES_DATA = [table(7, 'Heron', true), table(8, 'Osprey', false)]
  const onScreenChange = jest.fn()
  StaticKey.GLOBAL_EMITTER.on(PokerEventNames.CHANGE_SCREEN_EVENT, onScreenChange)
  const sheet = new SheetController()
  render(
    <LobbySheet
      sheet={sheet}
      title="Filters"
      height={{ p: '50%', l: '90%' }}
      desktopSize={{ width: '50%', height: '50%' }}
      motion={{ from: 0, to: 0, duration: 0 }}
    >
      <Text>Players</Text>
    </LobbySheet>,
  )
  const tiles = () => screen.queryAllByRole('button', { name: /^Open table/ })
  expect(tiles()).toEqual([])
  act(sheet.open)
  expect(tiles().map((tile) => tile.getAttribute('aria-label'))).toEqual(['Open table Heron'])
  fireEvent.click(tiles()[0]!)
  expect(StaticKey.ACTIVE_TABLES_DATA[0]!.active).toBe(true)
  expect(onScreenChange).toHaveBeenCalledWith({ screenName: SCREEN_NAMES.GAME })
})
