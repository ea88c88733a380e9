import { type ReactNode, useEffect, useState } from 'react'
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { FocusOnOpen } from '#platform/focusOnOpen'
import { tintStatusBarArea } from '#poker/core/backdrop'
import { MultiClickHandler } from '#poker/core/MultiClickHandler'
import { Pressable } from '#shared/views/Pressable'
import { createAnimation } from '../createAnimation'

type DrawerProps = {
  label: string
  /** Horizontal offset in points from which the drawer slides in. A negative offset is on the left. */
  slideOffset: number
  style: StyleProp<ViewStyle>
  /** Colour that dims the table behind the drawer. Omitted for menus. */
  tint?: string
  /** Called when the closing animation has ended. */
  onClosed: () => void
  children: (close: () => void) => ReactNode
}

const SLIDE_MS = 100

/** A panel that slides in from the side. A tap outside closes it without reaching the table. */
export function Drawer({ label, slideOffset, style, tint, onClosed, children }: DrawerProps) {
  const [progress] = useState(() => new Animated.Value(0))
  const close = () => createAnimation(progress, 0, SLIDE_MS).start(({ finished }) => finished && onClosed())

  useEffect(() => {
    createAnimation(progress, 1, SLIDE_MS).start()
    return () => {
      progress.stopAnimation()
      // Release the tap guard that the opening button has set, because it blocks all other guarded buttons.
      MultiClickHandler.getInstance().disable()
    }
  }, [progress])
  useEffect(() => {
    if (tint) tintStatusBarArea(tint)
  }, [tint])

  const translateX = progress.interpolate({ inputRange: [0, 1], outputRange: [slideOffset, 0] })
  return (
    <View style={styles.layer}>
      <Pressable aria-label={`Close ${label}`} onPress={close} style={[styles.outside, { backgroundColor: tint }]} />
      <AnimatedView
        role="dialog"
        aria-label={label}
        style={[styles.panel, style, { opacity: progress, transform: [{ translateX }] }]}
      >
        <FocusOnOpen />
        {children(close)}
      </AnimatedView>
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'box-none' },
  outside: StyleSheet.absoluteFill,
  panel: { position: 'absolute' },
})
