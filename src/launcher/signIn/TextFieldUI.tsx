import { useState } from 'react'
import { type Control, type FieldPath, type FieldValues, useController, type UseControllerProps } from 'react-hook-form'
import { View } from 'react-native'
import { AUTHENTICATION_IMPORTER } from '#config/LauncherImages'
import type { Picture } from '#shared/views/picture'
import { styleOf } from '../core/styleOf'
import { keptInput } from '../services/validators'
import { CustomImageRender } from '../widgets/CustomImageRender'
import { Entry, type EntryProps } from './Entry'
import { EyeButton } from './EyeButton'
import { FormFault } from './FormFault'
import { HOOK_FORM_STYLE } from './HOOK_FORM_STYLE'

export type TextFieldUIProps<Values extends FieldValues> = Omit<EntryProps, 'value' | 'onChangeText' | 'style'> & {
  control: Control<Values>
  name: FieldPath<Values>
  rules: UseControllerProps<Values>['rules']
  icon: Picture
  /** Covers what is typed, with an eye to uncover it. */
  isPassword?: boolean
}

const eye = { active: AUTHENTICATION_IMPORTER.eyeon, inactive: AUTHENTICATION_IMPORTER.eyeoff }

/** One value of a form: what may not be in it never appears, and what is wrong with it stands below. */
export function TextFieldUI<Values extends FieldValues>(props: TextFieldUIProps<Values>) {
  const { control, name, rules, icon, isPassword = false, ...typing } = props
  const { field, fieldState } = useController({ control, name, rules })
  const [isShown, setShown] = useState(!isPassword)
  const [isFocused, setFocused] = useState(false)
  const fault = fieldState.error?.message
  const frame = fault ? 'inputErrorStyle' : isFocused ? 'inputFocused' : 'inputNormalStyle'
  return (
    <View style={styleOf(HOOK_FORM_STYLE, 'containerStyle')}>
      <View style={[styleOf(HOOK_FORM_STYLE, 'inputContainerStyle'), styleOf(HOOK_FORM_STYLE, frame)]}>
        <View style={styleOf(HOOK_FORM_STYLE, 'leftIconStyle')} pointerEvents="none">
          <CustomImageRender defaultImage={icon} style={styleOf(HOOK_FORM_STYLE, 'leftrightImageStyle91')} />
        </View>
        <Entry
          {...typing}
          value={field.value}
          onChangeText={(text) => field.onChange(keptInput(text))}
          secureTextEntry={!isShown}
          onFocus={() => setFocused(true)}
          onBlur={() => {
            setFocused(false)
            field.onBlur()
          }}
          style={styleOf(HOOK_FORM_STYLE, 'inputStyle91')}
        />
        {isPassword && (
          <EyeButton
            label={typing.label}
            isShown={isShown}
            onPress={() => setShown(!isShown)}
            images={eye}
            style={styleOf(HOOK_FORM_STYLE, 'passwordIconStyle')}
            imageStyle={styleOf(HOOK_FORM_STYLE, 'passwordImageStyle')}
          />
        )}
      </View>
      <View style={styleOf(HOOK_FORM_STYLE, 'errorTextContainerStyle')}>
        <FormFault message={fault ?? ''} isBetweenFields />
      </View>
    </View>
  )
}
