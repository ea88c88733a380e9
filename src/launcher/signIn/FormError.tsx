import { StyleSheet, Text } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { AUTHENTICATION } from '../core/LauncherFontSizes'
import { getFontSize, ResponsiveFontSize } from '../core/responsive'
import { StaticKey } from '../core/StaticKey'

export type FormErrorProps = {
  message: string
  /** True if the message is directly below a field, where there is little room in landscape. */
  isBetweenFields?: boolean
}

/** Shows a form's error message, if there is one. */
export const FormError = ({ message, isBetweenFields = false }: FormErrorProps) =>
  message === '' ? null : (
    <Text
      role="alert"
      style={[
        styles.text,
        { fontSize: getFontSize(AUTHENTICATION.errorText) },
        isBetweenFields && StaticKey.IS_LANDSCAPE && { fontSize: ResponsiveFontSize(13.5), paddingVertical: 0 },
      ]}
    >
      {message}
    </Text>
  )

const styles = StyleSheet.create({
  text: {
    alignSelf: 'center',
    marginTop: 4,
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 4,
    // Use the dark colour of the fields, because the red text would be unreadable on the purple of the page.
    backgroundColor: ColorPalettes.inputColors.input_bg,
    fontFamily: CUSTOM_FONT.regular,
    color: ColorPalettes.inputColors.inputBorderErrorColor,
    textAlign: 'center',
  },
})
