import { useEffect, useState } from 'react'
import { type FocusEvent, type PointerEvent, Text, View } from 'react-native'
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
  const { list: listed, highlightId, tabId } = useViewState(list.view)
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.LOBBY_TABLE_LISTING_UPDATE, list.onTableList)
  useEffect(() => list.start(), [list])
  // Another kind of tables begins at its top, and so does a list whose rows have another size.
  const kind = `${highlightId} ${tabId} ${StaticKey.GAME_DIMENSION.width}`
  // Nobody hears how a finger leaves a row that is no longer there.
  useEffect(() => list.touched({ finger: false }), [list, kind])
  // A finger has no place to rest.
  const rests = (mouse: boolean) => (event: PointerEvent) =>
    event.nativeEvent.pointerType === 'mouse' && list.touched({ mouse })
  // A mouse that was there before the list never enters it.
  const mouse = { onPointerOver: rests(true), onPointerLeave: rests(false) }
  const reads = ({ target }: FocusEvent) => {
    const row = target as unknown as Partial<Element>
    // A finger leaves the focus on the row too. It stays there also while another window is in front.
    const isByKeys = !!row.matches?.(':focus-visible')
    list.touched({ keyboard: () => isByKeys && row.ownerDocument?.activeElement === row })
  }
  return (
    <View style={LobbyListStyle.p_list} {...mouse} onFocus={reads}>
      {listed?.rows.length === 0 && <TableEmptyText />}
      {!!listed?.rows.length && (
        <TableFlatList key={kind} {...listed} highlightId={highlightId} onTouch={list.touched} />
      )}
    </View>
  )
}

const TableEmptyText = ({ text = StaticKey.LOCALE_DATA.LOBBY_TXT.empty_table_text }) => (
  <View style={styleOf(LobbyListStyle, 'empty')}>
    <Text style={styleOf(LobbyListStyle, 'empty_txt')}>{text}</Text>
  </View>
)
