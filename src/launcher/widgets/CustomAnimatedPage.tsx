import { type ReactNode, useState } from 'react'
import { Animated, StyleSheet } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { useStartWhenShown } from '#platform/preRendered'
import { spring, timing } from '#platform/motion'
import { StaticKey } from '../core/StaticKey'

export type CustomAnimatedPageProps = {
  /** "open" slides in from the right, anything else from the left. */
  movement: string
  /** If false, the page appears almost immediately. */
  animate?: boolean
  children?: ReactNode
}

/** Slides in a sign-in or in-app page once; later changes of its props don't start the animation again. */
export function CustomAnimatedPage({ movement, animate = true, children }: CustomAnimatedPageProps) {
  const [entrance] = useState(() => {
    const position = new Animated.Value(0)
    const animation = animate
      ? spring(position, { toValue: 1, bounciness: 3 })
      : timing(position, { toValue: 1, duration: 10 })
    return { position, animation }
  })
  useStartWhenShown(entrance.animation)

  const { width } = StaticKey.GAME_DIMENSION
  const translateX = entrance.position.interpolate({
    inputRange: [0, 1],
    outputRange: [movement === 'open' ? width : -width, 0],
  })
  return <AnimatedView style={[styles.page, { transform: [{ translateX }] }]}>{children}</AnimatedView>
}

const styles = StyleSheet.create({
  page: { position: 'absolute', width: '100%', height: '100%', zIndex: 10 },
})
