import { StyleSheet, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { StaticKey } from '../core/StaticKey'
import { surfaceColours } from '../core/surfaceColours'
import { type ButtonAction, CustomAnimatedButton } from './CustomAnimatedButton'

/** Button that retries a failed start; shows a spinner while retrying. */
export const TryAgain = ({ isRetrying = false, onPress }: { isRetrying?: boolean; onPress: ButtonAction }) => (
  <View style={styles.frame}>
    <CustomAnimatedButton
      buttonText={StaticKey.LOCALE_DATA.PRELOADER_TEXTS.tryAgain}
      buttonLoader={isRetrying}
      backgroundColor={ColorPalettes.buttonColors.primary_button_bg}
      borderColor={surfaceColours.buttonOutline}
      onButtonPressed={onPress}
    />
  </View>
)

const styles = StyleSheet.create({ frame: { width: 160, height: 48, marginTop: 12 } })
