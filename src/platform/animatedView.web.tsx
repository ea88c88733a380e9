import { type ComponentProps, useEffectEvent, useLayoutEffect, useRef } from 'react'
import { type Animated, StyleSheet, View, type ViewStyle } from 'react-native'
import { updateRunningAnimations, removeFinishedAnimations } from './motion.web'
import { isValueNode, type MovedView, type ValueNode } from './valueGraph'

type StyleValue = number | string | ValueNode
type AnimatableStyle = { opacity?: StyleValue; transform?: Record<string, StyleValue>[] }

const getCurrentValue = (value: StyleValue) => (isValueNode(value) ? value.__getValue() : value)

const getAnimatedValues = ({ opacity, transform = [] }: AnimatableStyle) =>
  [opacity, ...transform.flatMap((part) => Object.values(part))].filter(isValueNode)

const resolveStyles = ({ opacity, transform }: AnimatableStyle) => ({
  ...(opacity !== undefined && { opacity: getCurrentValue(opacity) }),
  ...(transform && {
    transform: transform.map((part) =>
      Object.fromEntries(Object.entries(part).map(([name, by]) => [name, getCurrentValue(by)])),
    ),
  }),
})

/** Replaces animated values with their current values. Returns a style without animated values unchanged. */
const resolveAnimatedValues = (style: unknown): unknown => {
  if (Array.isArray(style)) return style.map(resolveAnimatedValues)
  return style && getAnimatedValues(style as AnimatableStyle).length
    ? { ...style, ...resolveStyles(style as AnimatableStyle) }
    : style
}

const toCssTransform = (transform: Record<string, number | string>[]) =>
  transform
    .flatMap((part) => Object.entries(part))
    .map(([name, by]) => `${name}(${by}${typeof by === 'number' && /^(translate|persp)/.test(name) ? 'px' : ''})`)
    .join(' ')

/**
 * A view that can animate its `opacity` and `transform`, but no other styles. React Native Web's own view renders
 * through React at each step, but this one writes the styles directly to the element.
 */
export function AnimatedView({ style, ...rest }: ComponentProps<typeof Animated.View>) {
  const box = useRef<View>(null)
  const heard = useRef<MovedView>(undefined)

  const hear = (view: MovedView) => {
    const before = heard.current
    const left = before?.values ?? []
    heard.current = view
    for (const value of view.values) value.__addChild(view)
    updateRunningAnimations(view, left)
    // Remove the old values last, because a value stops when its last view is removed.
    for (const value of left) value.__removeChild(before!)
    // Apply the current values, because React doesn't know where an animation has left the view.
    if (view.values.length || left.length) view.update()
  }
  useLayoutEffect(() => {
    const motion = (StyleSheet.flatten(style as ViewStyle) ?? {}) as AnimatableStyle
    const element = () => box.current as unknown as HTMLElement | null
    const look = () => {
      const { opacity, transform } = resolveStyles(motion)
      return {
        ...(opacity !== undefined && { opacity: String(opacity) }),
        ...(transform && { transform: toCssTransform(transform) }),
      }
    }
    const values = getAnimatedValues(motion)
    const update = () => {
      removeFinishedAnimations()
      Object.assign(element()?.style ?? {}, look())
    }
    hear({ currentStyles: look, getElement: element, values, update })
  })
  const leave = useEffectEvent(() => heard.current && hear({ ...heard.current, values: [] }))
  useLayoutEffect(() => () => leave(), [])
  return <View {...(rest as ComponentProps<typeof View>)} ref={box} style={resolveAnimatedValues(style) as ViewStyle} />
}
