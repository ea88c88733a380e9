import { StyleSheet, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import TourneyAnimation from '#poker/customer_build_config/animations/TourneyAnimation.json'
import { StaticKey } from '#poker/core/StaticKey'
import { CustomLottie } from '#shared/views/CustomLottie'

/** The animation for the winner of a tournament, played before the result is shown. */
export const WinningPopup = ({ onEnd }: { onEnd: () => void }) => (
  <View style={StaticKey.IS_DESKTOP_BROWSER ? styles.box : styles.layer}>
    <CustomLottie
      lottieFile={TourneyAnimation}
      resizeMode={StaticKey.IS_DESKTOP_BROWSER ? 'contain' : 'center'}
      handleLoop={onEnd}
    />
  </View>
)

const styles = StyleSheet.create({
  box: { position: 'absolute', top: '28%', alignSelf: 'center', width: '35%', height: '35%' },
  layer: {
    position: 'absolute',
    width: '100%',
    height: '100%',
    backgroundColor: ColorPalettesProvider.popups.primary_bg,
  },
})
