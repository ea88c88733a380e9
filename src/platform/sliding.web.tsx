import { useLayoutEffect, useRef } from 'react'
import { StyleSheet, View, type ViewStyle } from 'react-native'
import { HIDDEN_OFFSET, type SlidingViewProps } from './sliding.types'

/**
 * Fills its parent and moves horizontally. Writes the offset directly to the element, because React Native Web's
 * animated view would render through React at each step.
 */
export function SlidingView({ offset, children }: SlidingViewProps) {
  const viewRef = useRef<View>(null)
  useLayoutEffect(() => {
    const { style } = viewRef.current as unknown as HTMLElement
    const moveTo = (value: number) => {
      style.transform = `translateX(${value}px)`
      // Don't use `visibility`, because images that are being animated would stay hidden when the view comes back.
      // Don't replace `auto` with `visible` either, because Firefox would then leave the view empty.
      style.contentVisibility = value === HIDDEN_OFFSET ? 'hidden' : 'auto'
    }
    moveTo((offset as unknown as { __getValue: () => number }).__getValue())
    const listener = offset.addListener(({ value }) => moveTo(value))
    return () => offset.removeListener(listener)
  }, [offset])
  return (
    <View ref={viewRef} style={styles.cover}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  cover: {
    position: 'absolute',
    width: '100%',
    height: '100%',
    pointerEvents: 'box-none',
    // Use a separate layer, so that changes inside the view don't affect anything around it.
    ...({ willChange: 'transform', contain: 'strict' } as ViewStyle),
  },
})
