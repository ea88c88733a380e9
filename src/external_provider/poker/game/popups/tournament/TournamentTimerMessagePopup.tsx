import { StyleSheet, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import BreakAnimation from '#poker/customer_build_config/animations/BreakAnimation.json'
import type { BreakTimer } from '#poker/services/table/board/tournamentModels'
import { CustomLottie } from '#shared/views/CustomLottie'
import { PopupText } from '../PopupText'

const twoDigits = (count: number) => String(count).padStart(2, '0')

/** A tournament's break and what is left of it; the table's session counts. */
export const TournamentTimerMessagePopup = ({ minutes, seconds }: Pick<BreakTimer, 'minutes' | 'seconds'>) => (
  <View
    style={[
      styles.box,
      { width: ResponsiveWidth(0.359166667, 0.750867209, 0.3), height: ResponsiveHeight(0.5, 0.27, 0.36) },
    ]}
  >
    <View style={styles.picture}>
      <CustomLottie lottieFile={BreakAnimation} loop resizeMode="contain" />
    </View>
    <PopupText colour="money" size={[10.64039199, 16]}>
      Break Time
    </PopupText>
    <PopupText isBold size={[18, 34]}>{`${twoDigits(minutes)}m ${twoDigits(seconds)}s`}</PopupText>
  </View>
)

const { secondary_bg, border_color } = ColorPalettesProvider.popups

const styles = StyleSheet.create({
  box: {
    position: 'absolute',
    top: '30%',
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'space-evenly',
    borderWidth: 1,
    borderRadius: 16,
    borderColor: border_color,
    backgroundColor: secondary_bg,
    pointerEvents: 'none',
  },
  picture: { width: '85%', height: '50%' },
})
