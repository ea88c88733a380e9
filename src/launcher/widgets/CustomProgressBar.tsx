import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Animated, Easing, StyleSheet, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { AnimatedView } from '#platform/animatedView'
import { LinearGradient } from '#platform/gradient'
import { timing } from '#platform/motion'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { ResponsiveHeight } from '../core/responsive'
import { StaticKey } from '../core/StaticKey'
import { surfaceColours } from '../core/surfaceColours'

export type CustomProgressBarProps = {
  /** In percent. */
  progress: number
  /** Duration of each animation in ms. 0 jumps to the new value. */
  duration?: number
  /** Called when an animation has finished, but not if a new value has interrupted it. */
  invokeCallAction?: () => void
}

export function CustomProgressBar({ progress, duration = 500, invokeCallAction }: CustomProgressBarProps) {
  const [shown] = useState(() => new Animated.Value(0))
  const reachedProgress = useRef(0)
  const moveTo = useEffectEvent((target: number) => {
    if (target === reachedProgress.current) return
    timing(shown, { toValue: target / 100, duration, easing: Easing.linear }).start(({ finished }) => {
      if (!finished) return
      reachedProgress.current = target
      invokeCallAction?.()
    })
  })
  useEffect(() => moveTo(progress), [progress])

  return (
    <View
      role="progressbar"
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={progress}
      style={PROGRESS_BAR_STYLE.frame}
    >
      <AnimatedView style={[styles.fill, { transform: [{ scaleX: shown }] }]}>
        <LinearGradient colors={ColorPalettes.preloader_colors} start={[0, 0]} end={[1, 0]} style={styles.gradient} />
      </AnimatedView>
    </View>
  )
}

const PROGRESS_BAR_STYLE = createResponsiveSheet(() => ({
  frame: {
    width: '100%',
    // The minimum keeps the bar visible on a phone in landscape.
    height: StaticKey.IS_DESKTOP ? 8 : Math.max(ResponsiveHeight(0.003694581, 0.006926108), 4),
    borderRadius: 10,
    overflow: 'hidden',
    backgroundColor: surfaceColours.tint,
  } as const,
}))

const styles = StyleSheet.create({
  fill: { height: '100%', borderRadius: 10, overflow: 'hidden', transformOrigin: 'left' },
  gradient: { flex: 1 },
})
