import { useEffect, useState } from 'react'
import { Animated, View } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { styleOf } from '#poker/core/styleOf'
import BreakAnimation from '#poker/customer_build_config/animations/BreakAnimation.json'
import type { BreakTimer } from '#poker/services/table/board/tournamentModels'
import { twoDigits } from '#shared/text'
import { CustomLottie } from '#shared/views/CustomLottie'
import { moveTo } from '../../moveTo'
import { PopupText } from '../PopupText'
import { TournamentMessageStyles } from './TournamentMessageStyles'

const SCALE_MS = 100

/** A tournament's break and what is left of it; the table's session counts. */
export function TournamentTimerMessagePopup({ minutes, seconds }: Pick<BreakTimer, 'minutes' | 'seconds'>) {
  const [scale] = useState(() => new Animated.Value(0))
  useEffect(() => {
    moveTo(scale, 1, SCALE_MS).start()
    return () => scale.stopAnimation()
  }, [scale])
  return (
    <View style={styleOf(TournamentMessageStyles, 'area')}>
      <AnimatedView style={[styleOf(TournamentMessageStyles, 'countdown'), { transform: [{ scale }] }]}>
        <View style={styleOf(TournamentMessageStyles, 'cup')}>
          <CustomLottie lottieFile={BreakAnimation} loop resizeMode="contain" />
        </View>
        <PopupText colour="money" size={{ p: 10.64039199, l: 16 }}>
          Break Time
        </PopupText>
        <PopupText isBold size={{ p: 18, l: 34 }}>{`${twoDigits(minutes)}m ${twoDigits(seconds)}s`}</PopupText>
      </AnimatedView>
    </View>
  )
}
