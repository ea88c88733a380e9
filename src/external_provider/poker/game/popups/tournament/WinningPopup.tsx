import { StyleSheet, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import TourneyAnimation from '#poker/customer_build_config/animations/TourneyAnimation.json'
import { CustomLottie } from '#shared/views/CustomLottie'

/** The winner of a tournament sees it fill his table before he reads his result. */
export const WinningPopup = ({ onEnd }: { onEnd: () => void }) => (
  <View style={styles.layer}>
    <CustomLottie lottieFile={TourneyAnimation} resizeMode="center" handleLoop={onEnd} />
  </View>
)

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    width: '100%',
    height: '100%',
    backgroundColor: ColorPalettesProvider.popups.primary_bg,
  },
})
