import { act, fireEvent, render, screen } from '@testing-library/react'
import { Text } from 'react-native'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { newActiveTable } from '#poker/services/table/openTables/activeTables'
import { LobbySheet } from './LobbySheet'
import { SheetController } from './SheetController'

const details = { lobbyId: 1, gameId: 1, isRitTable: false, maxPlayers: 6, smallBlind: 1, bigBlind: 2, serverURL: '' }

test('over an open sheet one press leads to the table that asks him, and no other table is in the way', () => {
  const table = (roomId: number, tournamentName: string, timerActive: boolean) => ({
    ...newActiveTable({ ...details, roomId, boardId: `${roomId}`, tournamentName }),
    active: false,
    timerActive,
  })
  StaticKey.ACTIVE_TABLES_DATA = [table(7, 'Heron', true), table(8, 'Osprey', false)]
  const shown = jest.fn()
  StaticKey.GLOBAL_EMITTER.on(PokerEventNames.CHANGE_SCREEN_EVENT, shown)
  const sheet = new SheetController()
  render(
    <LobbySheet
      sheet={sheet}
      title="Filters"
      height={{ p: '50%', l: '90%' }}
      desk={{ width: '50%', height: '50%' }}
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
  expect(shown).toHaveBeenCalledWith({ screenName: SCREEN_NAMES.GAME })
})
