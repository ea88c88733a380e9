import { type ReactNode, useEffect, useState } from 'react'
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { Entrance } from '#platform/entrance'
import { dimBackdrop } from '#poker/core/backdrop'
import { MultiClickHandler } from '#poker/core/MultiClickHandler'
import { Pressable } from '#shared/views/Pressable'
import { moveTo } from '../moveTo'

type DrawerProps = {
  label: string
  /** Points from its place to where it comes from; below 0 at the left. */
  from: number
  style: StyleProp<ViewStyle>
  /** Laid over the table; a menu lays none. */
  tint?: string
  /** It has slid away. */
  closed: () => void
  children: (close: () => void) => ReactNode
}

const SLIDE_MS = 100

/** Slides in from the side; a tap beside it closes it and reaches nothing below. */
export function Drawer({ label, from, style, tint, closed, children }: DrawerProps) {
  const [shown] = useState(() => new Animated.Value(0))
  const close = () => moveTo(shown, 0, SLIDE_MS).start(({ finished }) => finished && closed())

  useEffect(() => {
    moveTo(shown, 1, SLIDE_MS).start()
    return () => {
      shown.stopAnimation()
      // The button that opened it holds back every guarded tap until then.
      MultiClickHandler.getInstance().disable()
    }
  }, [shown])
  useEffect(() => {
    if (tint) dimBackdrop(tint)
  }, [tint])

  const translateX = shown.interpolate({ inputRange: [0, 1], outputRange: [from, 0] })
  return (
    <View style={styles.layer}>
      <Pressable aria-label={`Close ${label}`} onPress={close} style={[styles.beside, { backgroundColor: tint }]} />
      <AnimatedView
        role="dialog"
        aria-label={label}
        style={[styles.panel, style, { opacity: shown, transform: [{ translateX }] }]}
      >
        <Entrance />
        {children(close)}
      </AnimatedView>
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'box-none' },
  beside: StyleSheet.absoluteFill,
  panel: { position: 'absolute' },
})
