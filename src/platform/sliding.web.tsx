import { useLayoutEffect, useRef } from 'react'
import { StyleSheet, View, type ViewStyle } from 'react-native'
import { OUT_OF_SIGHT, type SlidingViewProps } from './sliding.types'

/** The browser's animated view would go through React at each step. */
export function SlidingView({ shift, children }: SlidingViewProps) {
  const box = useRef<View>(null)
  useLayoutEffect(() => {
    const { style } = box.current as unknown as HTMLElement
    const place = (value: number) => {
      style.transform = `translateX(${value}px)`
      // Not by `visibility`: the browser keeps that for pictures in motion when the view has come back.
      // With `visible` in place of `auto`, Firefox leaves the view empty that has come back.
      style.contentVisibility = value === OUT_OF_SIGHT ? 'hidden' : 'auto'
    }
    place((shift as unknown as { __getValue: () => number }).__getValue())
    const listener = shift.addListener(({ value }) => place(value))
    return () => shift.removeListener(listener)
  }, [shift])
  return (
    <View ref={box} style={styles.cover}>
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
    // A layer of its own: what happens in it concerns nothing around it.
    ...({ willChange: 'transform', contain: 'strict' } as ViewStyle),
  },
})
