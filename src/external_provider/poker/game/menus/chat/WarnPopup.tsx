import { useState } from 'react'
import { Text, TextInput, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import closeImage from '#poker/customer_build_config/assets/images/game/popups/close_btn.png'
import { Pressable } from '#shared/views/Pressable'
import { PopupButton } from '../../popups/PopupButton'
import { ChatModuleStyle } from './ChatModuleStyle'
import { LONGEST_REASON, refusalOf } from './reasonText'

type WarnPopupProps = { onOkButtonPress: (reason: string) => void; closeWarningPopUp: () => void }

/** A moderator says why he warns. */
export function WarnPopup({ onOkButtonPress, closeWarningPopUp }: WarnPopupProps) {
  const { popup_header, button_Text, input_field } = StaticKey.LOCALE_DATA
  const [reason, setReason] = useState('')
  const [refusal, setRefusal] = useState<string>()
  const change = (text: string) => {
    const refused = refusalOf(text)
    setRefusal(refused)
    if (refused === undefined) setReason(text)
  }
  return (
    <View role="dialog" aria-label={popup_header.warning} style={styleOf(ChatModuleStyle, 'warning')}>
      <Text role="heading" style={styleOf(ChatModuleStyle, 'heading')}>
        {popup_header.warning}
      </Text>
      <Pressable
        role="button"
        aria-label="Close warning"
        onPress={closeWarningPopUp}
        style={styleOf(ChatModuleStyle, 'warningClose')}
      >
        <CustomImageRender defaultImage={closeImage} style={styleOf(ChatModuleStyle, 'closeImage')} />
      </Pressable>
      <TextInput
        aria-label="Reason"
        multiline
        numberOfLines={5}
        value={reason}
        maxLength={LONGEST_REASON}
        placeholder={input_field.placeholder_txt.type_here}
        placeholderTextColor={ColorPalettesProvider.popups.text_colors.secondary_text}
        onChangeText={change}
        style={styleOf(ChatModuleStyle, 'reason')}
      />
      <Text style={styleOf(ChatModuleStyle, 'refusal')}>{refusal}</Text>
      <PopupButton text={button_Text.send} isDisabled={reason === ''} onPress={() => onOkButtonPress(reason.trim())} />
    </View>
  )
}
