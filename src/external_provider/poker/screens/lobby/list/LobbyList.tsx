import { useEffect, useState } from 'react'
import { Text, View } from 'react-native'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { useEvent } from '#shared/useEvent'
import { useViewState } from '#shared/useViewState'
import { LobbyListController } from './LobbyListController'
import { LobbyListStyle } from './LobbyListStyle'
import { TableFlatList } from './TableFlatList'

/** The tables or tournaments that can be joined. */
export function LobbyList() {
  const [list] = useState(() => new LobbyListController())
  const { rows, ...shown } = useViewState(list.view)
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.LOBBY_TABLE_LISTING_UPDATE, list.onTableList)
  useEffect(() => list.start(), [list])
  if (!rows) return null
  if (!rows.length) return <TableEmptyText />
  // Another kind of tables begins at its top, and so does a list whose rows have another size.
  const kind = `${shown.highlightId} ${shown.tabId} ${StaticKey.GAME_DIMENSION.width}`
  return <TableFlatList key={kind} rows={rows} {...shown} onTouch={list.touched} />
}

const TableEmptyText = ({ text = StaticKey.LOCALE_DATA.LOBBY_TXT.empty_table_text }) => (
  <View style={styleOf(LobbyListStyle, 'empty')}>
    <Text style={styleOf(LobbyListStyle, 'empty_txt')}>{text}</Text>
  </View>
)
