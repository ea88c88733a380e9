import { StyleSheet, Text } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { AUTHENTICATION } from '../core/LauncherFontSizes'
import { fontSizeOf, ResponsiveFontSize } from '../core/responsive'
import { StaticKey } from '../core/StaticKey'

export type FormFaultProps = {
  message: string
  /** Stands between two fields, which a phone on its side draws close together. */
  isBetweenFields?: boolean
}

/** What is wrong with the entries; nothing while they are right. */
export const FormFault = ({ message, isBetweenFields = false }: FormFaultProps) =>
  message === '' ? null : (
    <Text
      role="alert"
      style={[
        styles.text,
        { fontSize: fontSizeOf(AUTHENTICATION.errorText) },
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
    // Red can be read on the fields' dark, not on the purple of the page.
    backgroundColor: ColorPalettes.inputColors.input_bg,
    fontFamily: CUSTOM_FONT.regular,
    color: ColorPalettes.inputColors.inputBorderErrorColor,
    textAlign: 'center',
  },
})
