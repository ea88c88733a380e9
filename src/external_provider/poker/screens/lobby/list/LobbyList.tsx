import { useEffect, useState } from 'react'
import { type FocusEvent, type PointerEvent, Text, View } from 'react-native'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { hasLoadFailed } from '#poker/services/lobby/loadFailure'
import { useEvent } from '#shared/useEvent'
import { useViewState } from '#shared/useViewState'
import { LobbyError } from './LobbyError'
import { LobbyListController } from './LobbyListController'
import { LobbyListStyle } from './LobbyListStyle'
import { TableFlatList } from './TableFlatList'

/** The tables or tournaments that match the selected category, tab, filter chip and filters. */
export function LobbyList() {
  const [list] = useState(() => new LobbyListController())
  const { list: listedRows, highlightId, tabId } = useViewState(list.view)
  const hasFailed = useViewState(hasLoadFailed)
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.LOBBY_TABLE_LISTING_UPDATE, list.onTableList)
  useEffect(() => list.start(), [list])
  // React key of the list, so that the list starts at the top after a change of category, tab or row size.
  const listKey = `${highlightId} ${tabId} ${StaticKey.GAME_DIMENSION.width}`
  // Reset the touch, because a list that is replaced while being touched never reports the end of the touch.
  useEffect(() => list.onInteraction({ isTouched: false }), [list, listKey])
  // Ignore touches, which trigger pointer events too. Only a mouse can rest on the list.
  const createMouseHandler = (isMouseOver: boolean) => (event: PointerEvent) =>
    event.nativeEvent.pointerType === 'mouse' && list.onInteraction({ isMouseOver })
  // Don't use `onPointerEnter`: it doesn't fire if the mouse was already there when the list appeared.
  const mouseHandlers = { onPointerOver: createMouseHandler(true), onPointerLeave: createMouseHandler(false) }
  const handleFocus = ({ target }: FocusEvent) => {
    const row = target as unknown as Partial<Element>
    // A touch focuses the row too, so check `:focus-visible`.
    const isKeyboardFocus = !!row.matches?.(':focus-visible')
    list.onInteraction({ hasKeyboardFocus: () => isKeyboardFocus && row.ownerDocument?.activeElement === row })
  }
  return (
    <View style={LobbyListStyle.p_list} {...mouseHandlers} onFocus={handleFocus}>
      {!hasFailed && listedRows?.rows.length === 0 && <TableEmptyText />}
      {!!listedRows?.rows.length && (
        <TableFlatList key={listKey} {...listedRows} highlightId={highlightId} onInteraction={list.onInteraction} />
      )}
      {hasFailed && <LobbyError isBelowRows={!!listedRows?.rows.length} />}
    </View>
  )
}

const TableEmptyText = ({ text = StaticKey.LOCALE_DATA.LOBBY_TXT.empty_table_text }) => (
  <View style={getLayoutStyle(LobbyListStyle, 'empty')}>
    <Text style={getLayoutStyle(LobbyListStyle, 'empty_txt')}>{text}</Text>
  </View>
)
