import { useState } from 'react'
import { Pressable, ScrollView, Text } from 'react-native'
import type { LobbyTableRow } from '#poker/core/lobbyModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { useEvent } from '#poker/core/useEvent'
import { tell } from '#poker/services/lobby/events'
import { lobbyClients } from '#poker/services/lobby/registry'
import { LobbyLogoutPopUp } from '../overlays/LobbyLogoutPopUp'
import { LobbyTableLoader } from '../overlays/LobbyTableLoader'

/** The tables by name, until the lobby's own views are there. */
export function LobbyScreen() {
  const [rows, setRows] = useState<LobbyTableRow[]>(StaticKey.LOBBY_TABLE_MODAL_DATA)
  useEvent(
    StaticKey.GLOBAL_EMITTER,
    PokerEventNames.LOBBY_TABLE_LISTING_UPDATE,
    (news: { tableList: LobbyTableRow[] }) => setRows([...news.tableList]),
  )
  const open = (row: LobbyTableRow) =>
    lobbyClients.get('/ws/mainLobby')?.changeActiveTableModelData({
      ...row,
      active: true,
      gameId: row.gameId ?? 1,
      isRitTable: row.runItTwiceTable,
      timerActive: false,
      cardThemeIndex: 0,
      cards: [],
      currentPlayerTimer: 0,
      potAmount: 0,
      boardId: `${row.roomId}`,
    })
  return (
    <>
      <ScrollView>
        <Pressable role="button" onPress={() => tell('OPEN_LOGOUT_MODEL', true)}>
          <Text style={{ color: 'white', padding: 16 }}>Logout</Text>
        </Pressable>
        {rows.map((row) => (
          <Pressable key={row.roomId} role="button" onPress={() => open(row)}>
            <Text style={{ color: 'white', padding: 16 }}>{`${row.tournamentName} ${row.dataBlind}`}</Text>
          </Pressable>
        ))}
      </ScrollView>
      <LobbyTableLoader />
      <LobbyLogoutPopUp />
    </>
  )
}
