import { ScrollView, Text, View } from 'react-native'
import { QUICK_REPLY_LIST } from '#poker/core/QUICK_REPLY_LIST'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { Pressable } from '#shared/views/Pressable'
import { ChatModuleStyle } from './ChatModuleStyle'

type ChatFooterProps = { isMute: boolean; sendMessage: (message: string) => void }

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
                <Pressable
                  key={phrase}
                  role="button"
                  disabled={isMute}
                  onPress={() => sendMessage(phrase)}
                  style={({ pressed }) => [
                    styleOf(ChatModuleStyle, 'phrase'),
                    (pressed || isMute) && styleOf(ChatModuleStyle, 'faded'),
                  ]}
                >
                  <Text style={styleOf(ChatModuleStyle, 'text')}>{phrase}</Text>
                </Pressable>
              ))}
            </View>
          </View>
        ))}
      </ScrollView>
    </View>
  )
}
