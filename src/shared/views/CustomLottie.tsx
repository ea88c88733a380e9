import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react'
import { Animated, Easing, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Lottie } from '#platform/lottie'
import type { LottieControls, LottieDocument } from '#platform/lottie.types'
import { timing } from '#platform/motion'
import { useIsInSight } from './sight'

export type CustomLottieProps = {
  lottieFile: LottieDocument
  /** The box; without it the animation covers its parent. */
  style?: StyleProp<ViewStyle>
  lottieStyle?: StyleProp<ViewStyle>
  loop?: boolean
  resizeMode?: 'cover' | 'contain' | 'center'
  /** Both together move the animation: what is left of a countdown, or the part of a whole. */
  currentValue?: number
  totalValue?: number
  /** Fills up to the part and stays there; otherwise the countdown runs on to its end. */
  partialComplete?: boolean
  /** Seconds of such a move. */
  duration?: number
  autoplay?: boolean
  /** Plays when `autoplay` is off. */
  start?: boolean
  /** The frame that shows until it plays. */
  restsAt?: 'start' | 'end'
  id?: string
  /** Hears of the end. */
  handleLoop?: (id: string) => void
  children?: ReactNode
}

/** An animation document that plays by itself, or that a countdown or a share moves along. */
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
  const isDriven = currentValue !== undefined && totalValue !== undefined && currentValue >= 0 && totalValue >= 0

  const tell = () => {
    isRunning.current = false
    handleLoop?.(id)
  }

  const drive = useEffectEvent(() => {
    if (!isDriven) return
    const share = totalValue && currentValue / totalValue
    if (partialComplete && !share) {
      progress.stopAnimation()
      return progress.setValue(0)
    }
    // A countdown's seconds go on arriving while its ring is under way.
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
      else tell()
    })
  })

  // A loop goes on when its table comes back; whatever ends is over by then.
  const isInSight = useIsInSight()
  const isOn = (autoplay || start) && (isInSight || !loop)
  useEffect(() => {
    if (!isOn) return
    const controls = player.current
    if (isDriven) drive()
    else controls?.play()
    return () => {
      isRunning.current = false
      progress.stopAnimation()
      controls?.pause()
    }
  }, [isOn, isDriven, progress])
  useEffect(() => drive(), [currentValue, totalValue])

  return (
    <View style={style ?? styles.cover} pointerEvents="box-none">
      <View style={[styles.player, lottieStyle]} pointerEvents="none">
        <Lottie
          ref={player}
          document={lottieFile}
          loop={loop}
          resizeMode={resizeMode}
          // From its end too, a player that is told to play begins at the first frame.
          progress={isDriven ? progress : restsAt === 'end' ? 1 : 0}
          onFinish={(finished) => finished && tell()}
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
