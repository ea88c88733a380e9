import { useState } from 'react'
import { View } from 'react-native'
import { AUTHENTICATION_IMPORTER } from '#config/LauncherImages'
import type { OptionalImage } from '#shared/views/optionalImage'
import { getLayoutStyle } from '../core/getLayoutStyle'
import { sanitizeInput } from '../services/validators'
import { CustomImageRender } from '../widgets/CustomImageRender'
import { PlainTextInput, type PlainTextInputProps } from './PlainTextInput'
import { EyeButton } from './EyeButton'
import { FormError } from './FormError'
import { HOOK_FORM_STYLE } from './HOOK_FORM_STYLE'

export type TextFieldUIProps = Omit<PlainTextInputProps, 'onChangeText' | 'style'> & {
  onChangeText: (text: string) => void
  /** Shown below the field; empty if there is none. */
  error: string
  icon: OptionalImage
  /** Hides the text, and adds an eye button that shows it. */
  isPassword?: boolean
}

const eyeImages = { active: AUTHENTICATION_IMPORTER.eyeon, inactive: AUTHENTICATION_IMPORTER.eyeoff }

/** A form field that drops invalid characters while typing, and shows its error message below. */
export function TextFieldUI({ onChangeText, error, icon, isPassword = false, ...inputProps }: TextFieldUIProps) {
  const [isShown, setShown] = useState(!isPassword)
  const [isFocused, setFocused] = useState(false)
  const borderStyle = error ? 'inputErrorStyle' : isFocused ? 'inputFocused' : 'inputNormalStyle'
  return (
    <View style={getLayoutStyle(HOOK_FORM_STYLE, 'containerStyle')}>
      <View
        style={[getLayoutStyle(HOOK_FORM_STYLE, 'inputContainerStyle'), getLayoutStyle(HOOK_FORM_STYLE, borderStyle)]}
      >
        <View style={getLayoutStyle(HOOK_FORM_STYLE, 'leftIconStyle')} pointerEvents="none">
          <CustomImageRender defaultImage={icon} style={getLayoutStyle(HOOK_FORM_STYLE, 'leftrightImageStyle91')} />
        </View>
        <PlainTextInput
          {...inputProps}
          onChangeText={(text) => onChangeText(sanitizeInput(text))}
          secureTextEntry={!isShown}
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
          style={getLayoutStyle(HOOK_FORM_STYLE, 'inputStyle91')}
        />
        {isPassword && (
          <EyeButton
            label={inputProps.label}
            isShown={isShown}
            onPress={() => setShown(!isShown)}
            images={eyeImages}
            style={getLayoutStyle(HOOK_FORM_STYLE, 'passwordIconStyle')}
            imageStyle={getLayoutStyle(HOOK_FORM_STYLE, 'passwordImageStyle')}
          />
        )}
      </View>
      <View style={getLayoutStyle(HOOK_FORM_STYLE, 'errorTextContainerStyle')}>
        <FormError message={error} isBetweenFields />
      </View>
    </View>
  )
}
