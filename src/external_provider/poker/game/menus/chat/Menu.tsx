import { Text, View } from 'react-native'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { Pressable } from '#shared/views/Pressable'
import { ModeratorAction } from './ChatController'
import { ChatModuleStyle } from './ChatModuleStyle'

/** The menu with a chat moderator's actions for a message. */
export function Menu({ onAction }: { onAction: (action: ModeratorAction, text: string) => void }) {
  const texts = StaticKey.LOCALE_DATA.popup_content.chat.subadmin_menu
  const entries = [
    { text: texts.warn, action: ModeratorAction.WARN },
    { text: texts.delete, action: ModeratorAction.DELETE },
    { text: texts.mute, action: ModeratorAction.MUTE },
  ]
  return (
    <View role="menu" style={getLayoutStyle(ChatModuleStyle, 'menu')}>
      {entries.map(({ text, action }) => (
        <Pressable
          key={action}
          role="menuitem"
          onPress={() => onAction(action, text)}
          style={getLayoutStyle(ChatModuleStyle, 'menuEntry')}
        >
          <Text style={getLayoutStyle(ChatModuleStyle, 'text')}>{text}</Text>
        </Pressable>
      ))}
    </View>
  )
}
