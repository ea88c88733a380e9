import { type ReactNode, useEffect, useState } from 'react'
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { FocusOnOpen } from '#platform/focusOnOpen'
import { dimBackdrop } from '#poker/core/backdrop'
import { MultiClickHandler } from '#poker/core/MultiClickHandler'
import { Pressable } from '#shared/views/Pressable'
import { animateTo } from '../animateTo'

type DrawerProps = {
  label: string
  /** Horizontal offset in points from which the drawer slides in. Negative values are on the left. */
  slideOffset: number
  style: StyleProp<ViewStyle>
  /** Colour that dims the table behind the drawer. Omitted for menus. */
  tint?: string
  /** Called when the closing animation has ended. */
  closed: () => void
  children: (close: () => void) => ReactNode
}

const SLIDE_MS = 100

/** A panel that slides in from the side. A tap outside closes it without reaching the table. */
export function Drawer({ label, slideOffset, style, tint, closed, children }: DrawerProps) {
  const [shown] = useState(() => new Animated.Value(0))
  const close = () => animateTo(shown, 0, SLIDE_MS).start(({ finished }) => finished && closed())

  useEffect(() => {
    animateTo(shown, 1, SLIDE_MS).start()
    return () => {
      shown.stopAnimation()
      // Release the tap guard that the opening button has set, because it blocks all other guarded buttons.
      MultiClickHandler.getInstance().disable()
    }
  }, [shown])
  useEffect(() => {
    if (tint) dimBackdrop(tint)
  }, [tint])

  const translateX = shown.interpolate({ inputRange: [0, 1], outputRange: [slideOffset, 0] })
  return (
    <View style={styles.layer}>
      <Pressable aria-label={`Close ${label}`} onPress={close} style={[styles.beside, { backgroundColor: tint }]} />
      <AnimatedView
        role="dialog"
        aria-label={label}
        style={[styles.panel, style, { opacity: shown, transform: [{ translateX }] }]}
      >
        <FocusOnOpen />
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
