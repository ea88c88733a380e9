import { Text, View } from 'react-native'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { Pressable } from '#shared/views/Pressable'
import { ModeratorAct } from './ChatController'
import { ChatModuleStyle } from './ChatModuleStyle'

/** What a moderator can do about a line. */
export function Menu({ onAction }: { onAction: (act: ModeratorAct, text: string) => void }) {
  const texts = StaticKey.LOCALE_DATA.popup_content.chat.subadmin_menu
  const entries = [
    { text: texts.warn, act: ModeratorAct.WARN },
    { text: texts.delete, act: ModeratorAct.DELETE },
    { text: texts.mute, act: ModeratorAct.MUTE },
  ]
  return (
    <View role="menu" style={styleOf(ChatModuleStyle, 'menu')}>
      {entries.map(({ text, act }) => (
        <Pressable
          key={act}
          role="menuitem"
          onPress={() => onAction(act, text)}
          style={styleOf(ChatModuleStyle, 'menuEntry')}
        >
          <Text style={styleOf(ChatModuleStyle, 'text')}>{text}</Text>
        </Pressable>
      ))}
    </View>
  )
}
