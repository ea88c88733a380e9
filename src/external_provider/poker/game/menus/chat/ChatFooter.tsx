import { ScrollView, Text, View } from 'react-native'
import { QUICK_REPLY_LIST } from './QUICK_REPLY_LIST'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { Pressable } from '#shared/views/Pressable'
import { usePress } from '#shared/views/usePress'
import { ChatModuleStyle } from './ChatModuleStyle'

type ChatFooterProps = { isMute: boolean; sendMessage: (message: string) => Promise<void> }

/** The quick replies of the chat. Players can't type their own messages. */
export function ChatFooter({ isMute, sendMessage }: ChatFooterProps) {
  const { popup_content, input_field } = StaticKey.LOCALE_DATA
  return (
    <View style={getLayoutStyle(ChatModuleStyle, 'footer')}>
      <View style={getLayoutStyle(ChatModuleStyle, 'footerHead')}>
        <Text style={getLayoutStyle(ChatModuleStyle, 'heading')}>{popup_content.chat.quick_replies}</Text>
        {isMute && <Text style={getLayoutStyle(ChatModuleStyle, 'muted')}>{input_field.placeholder_txt.mute_txt}</Text>}
      </View>
      <ScrollView showsVerticalScrollIndicator={false} style={getLayoutStyle(ChatModuleStyle, 'phraseList')}>
        {QUICK_REPLY_LIST.map(({ title, value }) => (
          <View key={title}>
            <Text style={getLayoutStyle(ChatModuleStyle, 'group')}>{title}</Text>
            <View style={getLayoutStyle(ChatModuleStyle, 'phrases')}>
              {value.map((phrase) => (
                <Phrase key={phrase} text={phrase} isMute={isMute} send={() => sendMessage(phrase)} />
              ))}
            </View>
          </View>
        ))}
      </ScrollView>
    </View>
  )
}

function Phrase({ text, isMute, send }: { text: string; isMute: boolean; send: () => Promise<void> }) {
  const { onPress } = usePress(send, isMute, { skipsAnimation: true })
  return (
    <Pressable
      role="button"
      disabled={isMute}
      onPress={onPress}
      style={({ pressed }) => [
        getLayoutStyle(ChatModuleStyle, 'phrase'),
        (pressed || isMute) && getLayoutStyle(ChatModuleStyle, 'faded'),
      ]}
    >
      <Text style={getLayoutStyle(ChatModuleStyle, 'text')}>{text}</Text>
    </Pressable>
  )
}
