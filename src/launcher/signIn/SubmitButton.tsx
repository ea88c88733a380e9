import { StyleSheet, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import type { PressAction } from '#shared/views/usePress'
import { surfaces } from '../core/surfaces'
import { CustomAnimatedButton } from '../widgets/CustomAnimatedButton'

export type SubmitButtonProps = { isBusy: boolean; onPress: PressAction; marginTop: number }

/** Ends a code or password page; its spinner stands where the label was. */
export const SubmitButton = ({ isBusy, onPress, marginTop }: SubmitButtonProps) => (
  <View style={[styles.button, { marginTop }]}>
    <CustomAnimatedButton
      buttonText={isBusy ? '' : 'Submit'}
      disabled={isBusy}
      buttonLoader={isBusy}
      backgroundColor={ColorPalettes.buttonColors.primary_button_bg}
      borderColor={surfaces.buttonOutline}
      borderRadius={8}
      onButtonPressed={onPress}
    />
  </View>
)

const styles = StyleSheet.create({ button: { width: '100%', height: 50 } })
