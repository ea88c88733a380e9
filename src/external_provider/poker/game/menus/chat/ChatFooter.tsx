import { ScrollView, Text, View } from 'react-native'
import { QUICK_REPLY_LIST } from './QUICK_REPLY_LIST'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { Pressable } from '#shared/views/Pressable'
import { usePress } from '#shared/views/usePress'
import { ChatModuleStyle } from './ChatModuleStyle'

type ChatFooterProps = { isMute: boolean; sendMessage: (message: string) => Promise<void> }

/** The phrases that can be said; nobody types freely. */
export function ChatFooter({ isMute, sendMessage }: ChatFooterProps) {
  const { popup_content, input_field } = StaticKey.LOCALE_DATA
  return (
    <View style={styleOf(ChatModuleStyle, 'footer')}>
      <View style={styleOf(ChatModuleStyle, 'footerHead')}>
        <Text style={styleOf(ChatModuleStyle, 'heading')}>{popup_content.chat.quick_replies}</Text>
        {isMute && <Text style={styleOf(ChatModuleStyle, 'muted')}>{input_field.placeholder_txt.mute_txt}</Text>}
      </View>
      <ScrollView showsVerticalScrollIndicator={false} style={styleOf(ChatModuleStyle, 'phraseList')}>
        {QUICK_REPLY_LIST.map(({ title, value }) => (
          <View key={title}>
            <Text style={styleOf(ChatModuleStyle, 'group')}>{title}</Text>
            <View style={styleOf(ChatModuleStyle, 'phrases')}>
              {value.map((phrase) => (
                <Phrase key={phrase} text={phrase} isMute={isMute} say={() => sendMessage(phrase)} />
              ))}
            </View>
          </View>
        ))}
      </ScrollView>
    </View>
  )
}

function Phrase({ text, isMute, say }: { text: string; isMute: boolean; say: () => Promise<void> }) {
  const { onPress } = usePress(say, isMute, { isStill: true })
  return (
    <Pressable
      role="button"
      disabled={isMute}
      onPress={onPress}
      style={({ pressed }) => [
        styleOf(ChatModuleStyle, 'phrase'),
        (pressed || isMute) && styleOf(ChatModuleStyle, 'faded'),
      ]}
    >
      <Text style={styleOf(ChatModuleStyle, 'text')}>{text}</Text>
    </Pressable>
  )
}
