import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react'
import { Animated, Easing, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Lottie } from '#platform/lottie'
import type { LottieControls, LottieDocument } from '#platform/lottie.types'
import { timing } from '#platform/motion'
import { useIsVisible } from './visibility'

export type CustomLottieProps = {
  lottieFile: LottieDocument
  /** Style of the box; without it the animation covers its parent. */
  style?: StyleProp<ViewStyle>
  lottieStyle?: StyleProp<ViewStyle>
  loop?: boolean
  resizeMode?: 'cover' | 'contain' | 'center'
  /**
   * The remaining and total seconds of a countdown, or a part and its total. If both values are set, their ratio
   * controls the animation.
   */
  currentValue?: number
  totalValue?: number
  /** Plays only up to `currentValue / totalValue` and stops there. Otherwise the countdown runs to its end. */
  partialComplete?: boolean
  /** Time in seconds until the countdown ends, or until the animation reaches its target. */
  duration?: number
  autoplay?: boolean
  /** Starts the animation if `autoplay` is off. */
  start?: boolean
  /** The frame that is shown until the animation starts. */
  restsAt?: 'start' | 'end'
  id?: string
  /** Called at the end of the animation, but not with `loop` or `partialComplete`. */
  handleLoop?: (id: string) => void
  children?: ReactNode
}

/** A Lottie animation that plays by itself, or that shows a countdown or a share of a total. */
export function CustomLottie({
  lottieFile,
  style,
  lottieStyle,
  loop = false,
  resizeMode = 'cover',
  currentValue,
  totalValue,
  partialComplete = false,
  duration = 1,
  autoplay = true,
  start = false,
  restsAt = 'end',
  id = '',
  handleLoop,
  children,
}: CustomLottieProps) {
  const player = useRef<LottieControls>(null)
  const [progress] = useState(() => new Animated.Value(0))
  const isRunning = useRef(false)
  const hasValues = currentValue !== undefined && totalValue !== undefined && currentValue >= 0 && totalValue >= 0

  const handleEnd = () => {
    isRunning.current = false
    handleLoop?.(id)
  }

  const animateToValue = useEffectEvent(() => {
    if (!hasValues) return
    const share = totalValue && Math.min(1, currentValue / totalValue)
    if (partialComplete && !share) {
      progress.stopAnimation()
      return progress.setValue(0)
    }
    // A countdown that is already running ignores updates of the remaining seconds.
    if (!share || (isRunning.current && !partialComplete)) return
    isRunning.current = true
    progress.setValue(partialComplete ? 0 : 1 - share)
    timing(progress, {
      toValue: partialComplete ? share : 1,
      duration: duration * 1000,
      easing: Easing.linear,
    }).start(({ finished }) => {
      if (!finished) return
      if (partialComplete) isRunning.current = false
      else handleEnd()
    })
  })

  // Pause a loop while its table is hidden. Other animations continue, so that they don't resume when the table is
  // shown again.
  const isVisible = useIsVisible()
  const shouldPlay = (autoplay || start) && (isVisible || !loop)
  useEffect(() => {
    if (!shouldPlay) return
    const controls = player.current
    if (hasValues) animateToValue()
    else controls?.play()
    return () => {
      isRunning.current = false
      progress.stopAnimation()
      controls?.pause()
    }
  }, [shouldPlay, hasValues, progress])
  useEffect(() => animateToValue(), [currentValue, totalValue])

  return (
    <View style={style ?? styles.cover} pointerEvents="box-none">
      <View style={[styles.player, lottieStyle]} pointerEvents="none">
        <Lottie
          ref={player}
          document={lottieFile}
          loop={loop}
          resizeMode={resizeMode}
          // Even if the last frame is shown, playing starts at the first one.
          progress={hasValues ? progress : restsAt === 'end' ? 1 : 0}
          onFinish={(finished) => finished && handleEnd()}
        />
      </View>
      {children && (
        <View style={styles.cover} pointerEvents="box-none">
          {children}
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  cover: { position: 'absolute', width: '100%', height: '100%', alignItems: 'center', justifyContent: 'center' },
  player: { width: '100%', height: '100%' },
})
