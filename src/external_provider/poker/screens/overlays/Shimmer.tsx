import { type ReactNode, useEffect, useState } from 'react'
import { Animated, Easing, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { LinearGradient } from '#platform/gradient'
import { timing } from '#platform/motion'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'

export type ShimmerProps = {
  circle?: boolean
  /** Plays the animation only once. */
  disableLoop?: boolean
  animationType?: 'straight' | 'topToBottom' | 'bottomToTop'
  backgroundColor?: string
  shimmerColor?: string
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

const SWEEP_MS = 1000
const TILTS = { straight: '0deg', topToBottom: '35deg', bottomToTop: '-35deg' }
const { lobby_list_row, lobby_list_row_hover } = ColorPalettesProvider.lobby

/** A loading placeholder with a light stripe moving across it. */
export function Shimmer({
  circle = false,
  disableLoop = false,
  animationType = 'straight',
  backgroundColor = lobby_list_row,
  shimmerColor = lobby_list_row_hover,
  style,
  children,
}: ShimmerProps) {
  const [offset] = useState(() => new Animated.Value(0))
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 })
  const stripe = circle ? width / 2 : width

  useEffect(() => {
    if (!width) return
    const startSweeping = () =>
      timing(offset, { toValue: width + stripe, duration: SWEEP_MS, easing: Easing.linear }).start(({ finished }) => {
        if (!finished || disableLoop) return
        offset.setValue(-stripe)
        startSweeping()
      })
    startSweeping()
    // Setting the value also stops the running animation.
    return () => offset.setValue(-width * 0.15)
  }, [offset, width, stripe, disableLoop])

  const updateSize = (box: { width: number; height: number }) => {
    const side = Math.min(box.width, box.height)
    setSize(circle ? { width: side, height: side } : { width: box.width, height: box.height })
  }
  return (
    <View style={[styles.frame, style]} onLayout={({ nativeEvent }) => updateSize(nativeEvent.layout)}>
      <View style={[styles.box, { width, height, backgroundColor, borderRadius: circle ? width / 2 : undefined }]}>
        {children}
        <AnimatedView
          style={{
            position: 'absolute',
            left: -stripe / 2,
            top: -height / 2,
            width: stripe,
            height: height * 2,
            transform: [{ translateX: offset }, { rotate: TILTS[animationType] }],
          }}
        >
          <LinearGradient
            colors={[backgroundColor, shimmerColor, backgroundColor]}
            start={{ x: 0, y: 0.5 }}
            end={{ x: 1, y: 0.5 }}
            style={StyleSheet.absoluteFill}
          />
        </AnimatedView>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  frame: { width: '100%', height: '100%', alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  box: { overflow: 'hidden' },
})
