import { type ReactNode, useState } from 'react'
import { Animated, StyleSheet } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { useEntrance } from '#platform/drawnAhead'
import { spring, timing } from '#platform/motion'
import { StaticKey } from '../core/StaticKey'

export type CustomAnimatedPageProps = {
  /** "open" comes from the right, anything else from the left. */
  movement: string
  /** Without it the page is there almost at once. */
  animate?: boolean
  children?: ReactNode
}

/** The moving part of a sign-in or in-app page. It comes in once; later changes of its inputs move nothing. */
export function CustomAnimatedPage({ movement, animate = true, children }: CustomAnimatedPageProps) {
  const [entrance] = useState(() => {
    const place = new Animated.Value(0)
    const move = animate ? spring(place, { toValue: 1, bounciness: 3 }) : timing(place, { toValue: 1, duration: 10 })
    return { place, move }
  })
  useEntrance(entrance.move)

  const { width } = StaticKey.GAME_DIMENSION
  const translateX = entrance.place.interpolate({
    inputRange: [0, 1],
    outputRange: [movement === 'open' ? width : -width, 0],
  })
  return <AnimatedView style={[styles.page, { transform: [{ translateX }] }]}>{children}</AnimatedView>
}

const styles = StyleSheet.create({
  page: { position: 'absolute', width: '100%', height: '100%', zIndex: 10 },
})
