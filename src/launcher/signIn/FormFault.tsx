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
