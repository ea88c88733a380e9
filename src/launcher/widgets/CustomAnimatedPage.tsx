import { type ReactNode, useEffect, useState } from 'react'
import { Animated, StyleSheet } from 'react-native'
import { USE_NATIVE_DRIVER } from '#shared/views/nativeDriver'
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
    const toPlace = { toValue: 1, useNativeDriver: USE_NATIVE_DRIVER }
    const move = animate
      ? Animated.spring(place, { ...toPlace, bounciness: 3 })
      : Animated.timing(place, { ...toPlace, duration: 10 })
    return { place, move }
  })
  useEffect(() => {
    entrance.move.start()
    return () => entrance.move.stop()
  }, [entrance])

  const { width } = StaticKey.GAME_DIMENSION
  const translateX = entrance.place.interpolate({
    inputRange: [0, 1],
    outputRange: [movement === 'open' ? width : -width, 0],
  })
  return <Animated.View style={[styles.page, { transform: [{ translateX }] }]}>{children}</Animated.View>
}

const styles = StyleSheet.create({
  page: { position: 'absolute', width: '100%', height: '100%', zIndex: 10 },
})
