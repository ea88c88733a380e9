import { StyleSheet, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { surfaceColours } from '../core/surfaceColours'
import { type ButtonAction, CustomAnimatedButton } from '../widgets/CustomAnimatedButton'

export type SubmitButtonProps = { isBusy: boolean; onPress: ButtonAction; marginTop: number }

/** Submit button of the code and password pages. Shows a spinner in place of the label while a request is running. */
export const SubmitButton = ({ isBusy, onPress, marginTop }: SubmitButtonProps) => (
  <View style={[styles.button, { marginTop }]}>
    <CustomAnimatedButton
      buttonText="Submit"
      disabled={isBusy}
      buttonLoader={isBusy}
      backgroundColor={ColorPalettes.buttonColors.primary_button_bg}
      borderColor={surfaceColours.buttonOutline}
      borderRadius={8}
      onButtonPressed={onPress}
    />
  </View>
)

const styles = StyleSheet.create({ button: { width: '100%', height: 50 } })
