import { memo, useRef } from 'react'
import { Text, View } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import infoicon from '#poker/customer_build_config/assets/images/game/popups/infoicon.png'
import type { ChatMessageModel } from '#poker/services/table/board/chatModels'
import { Pressable } from '#shared/views/Pressable'
import { getBundledAvatar } from '../../bundledAvatar'
import { ChatModuleStyle } from './ChatModuleStyle'
import { isOwnMessage, formatMessageTime, getAuthorName } from './messageTexts'

type DisplayChatProps = {
  chatData: ChatMessageModel
  /**
   * Opens the moderator's menu. Only set for moderators, on messages from other players. `windowY` is the message's
   * position in the window.
   */
  onhideShowMenu?: (message: ChatMessageModel, windowY: number) => void
}

export const DisplayChat = memo(function DisplayChat({ chatData, onhideShowMenu }: DisplayChatProps) {
  const row = useRef<View>(null)
  const isOwn = isOwnMessage(chatData)
  return (
    <View
      ref={row}
      style={[getLayoutStyle(ChatModuleStyle, 'line'), isOwn && getLayoutStyle(ChatModuleStyle, 'lineOwn')]}
    >
      <CustomImageRender
        defaultImage={getBundledAvatar(chatData.avatar)}
        uri={chatData.avatar}
        style={getLayoutStyle(ChatModuleStyle, 'avatar')}
      />
      <View style={getLayoutStyle(ChatModuleStyle, isOwn ? 'bubbleOwn' : 'bubble')}>
        <View style={getLayoutStyle(ChatModuleStyle, 'head')}>
          <Text numberOfLines={1} style={getLayoutStyle(ChatModuleStyle, 'name')}>
            {getAuthorName(chatData)}
          </Text>
          {onhideShowMenu && (
            <Pressable
              role="button"
              aria-label="Message options"
              hitSlop={12}
              onPress={() => row.current?.measureInWindow((_x, y) => onhideShowMenu(chatData, y))}
            >
              <CustomImageRender defaultImage={infoicon} style={getLayoutStyle(ChatModuleStyle, 'info')} />
            </Pressable>
          )}
        </View>
        <Text numberOfLines={5} style={getLayoutStyle(ChatModuleStyle, 'message')}>
          {chatData.message}
        </Text>
        <Text
          numberOfLines={1}
          style={[getLayoutStyle(ChatModuleStyle, 'time'), isOwn && getLayoutStyle(ChatModuleStyle, 'timeOwn')]}
        >
          {formatMessageTime(chatData.createdDate)}
        </Text>
      </View>
    </View>
  )
})
