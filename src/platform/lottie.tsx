import LottieView, { type AnimationObject } from 'lottie-react-native'
import { useImperativeHandle, useRef } from 'react'
import { Animated } from 'react-native'
import type { LottieProps } from './lottie.types'

const AnimatedLottie = Animated.createAnimatedComponent(LottieView)

/** Nothing to load on a phone: the app contains the animation player. */
export const loadLottiePlayer = async () => {}

export function Lottie({ document, loop = false, autoPlay, progress, resizeMode, style, onFinish, ref }: LottieProps) {
  const player = useRef<LottieView>(null)
  useImperativeHandle(ref, () => ({
    play: () => player.current?.play(),
    pause: () => player.current?.pause(),
  }))
  return (
    <AnimatedLottie
      ref={player}
      source={document as unknown as AnimationObject}
      loop={loop}
      autoPlay={autoPlay}
      progress={progress as number | undefined}
      resizeMode={resizeMode}
      renderMode="AUTOMATIC"
      style={[{ width: '100%', height: '100%' }, style]}
      onAnimationFinish={(cancelled) => onFinish?.(!cancelled)}
    />
  )
}
