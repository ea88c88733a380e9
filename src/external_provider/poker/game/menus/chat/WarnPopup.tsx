import { useState } from 'react'
import { Text, TextInput, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import closeImage from '#poker/customer_build_config/assets/images/game/popups/close_btn.png'
import { Pressable } from '#shared/views/Pressable'
import { PopupButton } from '../../popups/PopupButton'
import { ChatModuleStyle } from './ChatModuleStyle'
import { MAX_REASON_LENGTH, validateWarningReason } from './validateWarningReason'

type WarnPopupProps = { onOkButtonPress: (reason: string) => void; closeWarningPopUp: () => void }

/** Asks a chat moderator to enter the reason for a warning. */
export function WarnPopup({ onOkButtonPress, closeWarningPopUp }: WarnPopupProps) {
  const { popup_header, button_Text, input_field } = StaticKey.LOCALE_DATA
  const [reason, setReason] = useState('')
  const [error, setError] = useState<string>()
  const onTextChange = (text: string) => {
    const newError = validateWarningReason(text)
    setError(newError)
    if (newError === undefined) setReason(text)
  }
  return (
    <View role="dialog" aria-label={popup_header.warning} style={getLayoutStyle(ChatModuleStyle, 'warning')}>
      <Text role="heading" style={getLayoutStyle(ChatModuleStyle, 'heading')}>
        {popup_header.warning}
      </Text>
      <Pressable
        role="button"
        aria-label="Close warning"
        onPress={closeWarningPopUp}
        style={getLayoutStyle(ChatModuleStyle, 'warningClose')}
      >
        <CustomImageRender defaultImage={closeImage} style={getLayoutStyle(ChatModuleStyle, 'closeImage')} />
      </Pressable>
      <TextInput
        aria-label="Reason"
        multiline
        numberOfLines={5}
        value={reason}
        maxLength={MAX_REASON_LENGTH}
        placeholder={input_field.placeholder_txt.type_here}
        placeholderTextColor={ColorPalettesProvider.popups.text_colors.secondary_text}
        onChangeText={onTextChange}
        style={getLayoutStyle(ChatModuleStyle, 'reason')}
      />
      <Text style={getLayoutStyle(ChatModuleStyle, 'refusal')}>{error}</Text>
      <PopupButton text={button_Text.send} isDisabled={reason === ''} onPress={() => onOkButtonPress(reason.trim())} />
    </View>
  )
}
