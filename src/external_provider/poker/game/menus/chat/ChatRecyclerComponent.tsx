import { useEffect, useRef, useState } from 'react'
import { Animated, FlatList, Text, View } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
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
  const [scrolled] = useState(() => new Animated.Value(0))
  const scrollY = useRef(0)
  const height = useRef(0)

  // A warning has the number of the line it is about.
  const { messageId, message } = lines.at(-1) ?? {}
  useEffect(() => {
    const timer = setTimeout(() => list.current?.scrollToOffset({ offset: 0 }), SCROLL_AFTER)
    return () => clearTimeout(timer)
  }, [messageId, message])

  /** The list counts from its end; a place is kept with it, so that the menu moves with its line. */
  const openMenu = (line: ChatMessageModel, windowY: number) =>
    area.current?.measureInWindow((_x, areaY) => {
      const top = Math.max(0, Math.min(windowY - areaY, height.current - menuHeight()))
      chat.openMenu(line, top - scrollY.current)
    })
  const follow = (y: number) => {
    scrollY.current = y
    scrolled.setValue(y)
    if (menu && (menu.top + y < -50 || menu.top + y > height.current + 20)) chat.closeMenu()
  }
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
        data={[...lines].reverse()}
        keyExtractor={({ messageId, createdDate }, place) => `${messageId ?? place} ${createdDate}`}
        renderItem={({ item }) => (
          <DisplayChat chatData={item} onhideShowMenu={isAdmin && !isOwn(item.userId) ? openMenu : undefined} />
        )}
        initialNumToRender={15}
        maxToRenderPerBatch={10}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => follow(nativeEvent.contentOffset.y)}
        ListEmptyComponent={<Text style={styleOf(ChatModuleStyle, 'empty')}>No messages yet</Text>}
        contentContainerStyle={styleOf(ChatModuleStyle, 'lines')}
      />
      {menu && (
        <>
          <Pressable aria-label="Close menu" onPress={chat.closeMenu} style={styleOf(ChatModuleStyle, 'besideMenu')} />
          <AnimatedView
            style={[
              styleOf(ChatModuleStyle, 'menuPlace'),
              { transform: [{ translateY: Animated.add(menu.top, scrolled) }] },
            ]}
          >
            <Menu onAction={chat.choose} />
          </AnimatedView>
        </>
      )}
    </View>
  )
}
