import { useEffect, useState } from 'react'
import { Animated, View } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import BreakAnimation from '#poker/customer_build_config/animations/BreakAnimation.json'
import type { BreakTimer } from '#poker/services/table/board/tournamentModels'
import { padTwoDigits } from '#shared/text'
import { CustomLottie } from '#shared/views/CustomLottie'
import { createAnimation } from '../../createAnimation'
import { PopupText } from '../PopupText'
import { TournamentMessageStyles } from './TournamentMessageStyles'

const SCALE_MS = 100

/** Shows the remaining time of a tournament break. The countdown comes from the table's session. */
export function TournamentTimerMessagePopup({ minutes, seconds }: Pick<BreakTimer, 'minutes' | 'seconds'>) {
  const [scale] = useState(() => new Animated.Value(0))
  useEffect(() => {
    createAnimation(scale, 1, SCALE_MS).start()
    return () => scale.stopAnimation()
  }, [scale])
  return (
    <View style={getLayoutStyle(TournamentMessageStyles, 'area')}>
      <AnimatedView style={[getLayoutStyle(TournamentMessageStyles, 'countdown'), { transform: [{ scale }] }]}>
        <View style={getLayoutStyle(TournamentMessageStyles, 'cup')}>
          <CustomLottie lottieFile={BreakAnimation} loop resizeMode="contain" />
        </View>
        <PopupText colour="money" size={{ p: 10.64039199, l: 16 }}>
          Break Time
        </PopupText>
        <PopupText isBold size={{ p: 18, l: 34 }}>{`${padTwoDigits(minutes)}m ${padTwoDigits(seconds)}s`}</PopupText>
      </AnimatedView>
    </View>
  )
}
