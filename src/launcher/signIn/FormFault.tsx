import { StyleSheet, Text } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { AUTHENTICATION } from '../core/LauncherFontSizes'
import { fontSizeOf } from '../core/responsive'

/** What is wrong with the entries; nothing while they are right. */
export const FormFault = ({ message }: { message: string }) =>
  message === '' ? null : (
    <Text role="alert" style={[styles.text, { fontSize: fontSizeOf(AUTHENTICATION.errorText) }]}>
      {message}
    </Text>
  )

const styles = StyleSheet.create({
  text: {
    width: '100%',
    marginTop: 4,
    fontFamily: CUSTOM_FONT.regular,
    color: ColorPalettes.inputColors.inputBorderErrorColor,
    textAlign: 'center',
  },
})
