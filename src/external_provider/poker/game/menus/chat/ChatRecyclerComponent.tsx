import { useEffect, useRef, useState } from 'react'
import { FlatList, Text, View } from 'react-native'
import { styleOf } from '#poker/core/styleOf'
import { useViewState } from '#shared/useViewState'
import type { ChatMessageModel } from '#poker/services/table/board/chatModels'
import { isOwn } from '#poker/services/table/self'
import { Pressable } from '#shared/views/Pressable'
import type { ChatController } from './ChatController'
import { ChatModuleStyle, menuHeight } from './ChatModuleStyle'
import { DisplayChat } from './DisplayChat'
import { Menu } from './Menu'

type ChatRecyclerComponentProps = { chat: ChatController; lines: ChatMessageModel[]; isAdmin: boolean }

const SCROLL_AFTER = 100

/** The lines of the chat, the newest at the end; a moderator's menu lies beside the line it is about. */
export function ChatRecyclerComponent({ chat, lines, isAdmin }: ChatRecyclerComponentProps) {
  const { menu } = useViewState(chat.view)
  const area = useRef<View>(null)
  const list = useRef<FlatList<ChatMessageModel>>(null)
  const height = useRef(0)

  // A line that a moderator deals with stays in its place; what is said meanwhile follows.
  const [still, keepStill] = useState(lines)
  const shown = menu ? still : lines

  // A warning has the number of the line it is about.
  const { messageId, message } = shown.at(-1) ?? {}
  useEffect(() => {
    const timer = setTimeout(() => list.current?.scrollToOffset({ offset: 0 }), SCROLL_AFTER)
    return () => clearTimeout(timer)
  }, [messageId, message])

  const openMenu = (line: ChatMessageModel, windowY: number) =>
    area.current?.measureInWindow((_x, areaY) => {
      keepStill(lines)
      chat.openMenu(line, Math.max(0, Math.min(windowY - areaY, height.current - menuHeight())))
    })
  return (
    <View
      ref={area}
      onLayout={({ nativeEvent }) => (height.current = nativeEvent.layout.height)}
      style={styleOf(ChatModuleStyle, 'list')}
    >
      <FlatList
        ref={list}
        // It begins with the newest line, however long the history is.
        inverted
        data={[...shown].reverse()}
        keyExtractor={({ messageId, createdDate }, place) => `${messageId ?? place} ${createdDate}`}
        renderItem={({ item }) => (
          <DisplayChat chatData={item} onhideShowMenu={isAdmin && !isOwn(item.userId) ? openMenu : undefined} />
        )}
        initialNumToRender={15}
        maxToRenderPerBatch={10}
        ListEmptyComponent={<Text style={styleOf(ChatModuleStyle, 'empty')}>No messages yet</Text>}
        contentContainerStyle={styleOf(ChatModuleStyle, 'lines')}
      />
      {menu && (
        <>
          <Pressable aria-label="Close menu" onPress={chat.closeMenu} style={styleOf(ChatModuleStyle, 'besideMenu')} />
          <View style={[styleOf(ChatModuleStyle, 'menuPlace'), { top: menu.top }]}>
            <Menu onAction={chat.choose} />
          </View>
        </>
      )}
    </View>
  )
}
