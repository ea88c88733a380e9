import { memo, useRef } from 'react'
import { Text, View } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { styleOf } from '#poker/core/styleOf'
import infoicon from '#poker/customer_build_config/assets/images/game/popups/infoicon.png'
import type { ChatMessageModel } from '#poker/services/table/board/chatModels'
import { Pressable } from '#shared/views/Pressable'
import { avatarPicture } from '../../avatarPicture'
import { ChatModuleStyle } from './ChatModuleStyle'
import { isMine, timeOf, writerOf } from './lineTexts'

type DisplayChatProps = {
  chatData: ChatMessageModel
  /** Given to a moderator for what others say; `windowY` is where the line lies in the window. */
  onhideShowMenu?: (line: ChatMessageModel, windowY: number) => void
}

/** One line of the chat. */
export const DisplayChat = memo(function DisplayChat({ chatData, onhideShowMenu }: DisplayChatProps) {
  const row = useRef<View>(null)
  const isOwnLine = isMine(chatData)
  return (
    <View ref={row} style={[styleOf(ChatModuleStyle, 'line'), isOwnLine && styleOf(ChatModuleStyle, 'lineOwn')]}>
      <CustomImageRender
        defaultImage={avatarPicture(chatData.avatar)}
        uri={chatData.avatar}
        style={styleOf(ChatModuleStyle, 'avatar')}
      />
      <View style={styleOf(ChatModuleStyle, isOwnLine ? 'bubbleOwn' : 'bubble')}>
        <View style={styleOf(ChatModuleStyle, 'head')}>
          <Text numberOfLines={1} style={styleOf(ChatModuleStyle, 'name')}>
            {writerOf(chatData)}
          </Text>
          {onhideShowMenu && (
            <Pressable
              role="button"
              aria-label="About this line"
              hitSlop={12}
              onPress={() => row.current?.measureInWindow((_x, y) => onhideShowMenu(chatData, y))}
            >
              <CustomImageRender defaultImage={infoicon} style={styleOf(ChatModuleStyle, 'info')} />
            </Pressable>
          )}
        </View>
        <Text numberOfLines={5} style={styleOf(ChatModuleStyle, 'message')}>
          {chatData.message}
        </Text>
        <Text
          numberOfLines={1}
          style={[styleOf(ChatModuleStyle, 'time'), isOwnLine && styleOf(ChatModuleStyle, 'timeOwn')]}
        >
          {timeOf(chatData.createdDate)}
        </Text>
      </View>
    </View>
  )
})
