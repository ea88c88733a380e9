import { useEffect, useRef, useState } from 'react'
import { FlatList, Text, View } from 'react-native'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { useViewState } from '#shared/useViewState'
import type { ChatMessageModel } from '#poker/services/table/board/chatModels'
import { isOwnUserId } from '#poker/services/table/ownUser'
import { Pressable } from '#shared/views/Pressable'
import type { ChatController } from './ChatController'
import { ChatModuleStyle, getMenuHeight } from './ChatModuleStyle'
import { DisplayChat } from './DisplayChat'
import { Menu } from './Menu'

type ChatRecyclerComponentProps = { chat: ChatController; messages: ChatMessageModel[]; isAdmin: boolean }

const SCROLL_DELAY_MS = 100

/** The list of chat messages, newest at the bottom. The moderator's menu opens next to a message. */
export function ChatRecyclerComponent({ chat, messages, isAdmin }: ChatRecyclerComponentProps) {
  const { menu } = useViewState(chat.view)
  const area = useRef<View>(null)
  const list = useRef<FlatList<ChatMessageModel>>(null)
  const height = useRef(0)

  // The list doesn't change while the moderator's menu is open. New messages appear when the menu closes.
  const [frozenMessages, setFrozenMessages] = useState(messages)
  const shownMessages = menu ? frozenMessages : messages

  // Also compare the text, because a new message can have the id of a deleted one.
  const { messageId, message } = shownMessages.at(-1) ?? {}
  useEffect(() => {
    const timer = setTimeout(() => list.current?.scrollToOffset({ offset: 0 }), SCROLL_DELAY_MS)
    return () => clearTimeout(timer)
  }, [messageId, message])

  const openMenu = (chatMessage: ChatMessageModel, windowY: number) =>
    area.current?.measureInWindow((_x, areaY) => {
      setFrozenMessages(messages)
      chat.openMenu(chatMessage, Math.max(0, Math.min(windowY - areaY, height.current - getMenuHeight())))
    })
  return (
    <View
      ref={area}
      onLayout={({ nativeEvent }) => (height.current = nativeEvent.layout.height)}
      style={getLayoutStyle(ChatModuleStyle, 'list')}
    >
      <FlatList
        ref={list}
        // Starts at the newest message without scrolling through a long history.
        inverted
        data={[...shownMessages].reverse()}
        keyExtractor={({ messageId, createdDate }, index) => `${messageId ?? index} ${createdDate}`}
        renderItem={({ item }) => (
          <DisplayChat chatData={item} onhideShowMenu={isAdmin && !isOwnUserId(item.userId) ? openMenu : undefined} />
        )}
        initialNumToRender={15}
        maxToRenderPerBatch={10}
        ListEmptyComponent={<Text style={getLayoutStyle(ChatModuleStyle, 'empty')}>No messages yet</Text>}
        contentContainerStyle={getLayoutStyle(ChatModuleStyle, 'lines')}
      />
      {menu && (
        <>
          <Pressable
            aria-label="Close menu"
            onPress={chat.closeMenu}
            style={getLayoutStyle(ChatModuleStyle, 'besideMenu')}
          />
          <View style={[getLayoutStyle(ChatModuleStyle, 'menuPlace'), { top: menu.top }]}>
            <Menu onAction={chat.chooseAction} />
          </View>
        </>
      )}
    </View>
  )
}
