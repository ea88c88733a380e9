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
      Object.fromEntries(Object.entries(part).map(([name, value]) => [name, getCurrentValue(value)])),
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
    .map(
      ([name, value]) => `${name}(${value}${typeof value === 'number' && /^(translate|persp)/.test(name) ? 'px' : ''})`,
    )
    .join(' ')

/**
 * A view that can animate its `opacity` and `transform`, but no other styles. React Native Web's own view renders
 * through React at each step, but this one writes the styles directly to the element.
 */
export function AnimatedView({ style, ...props }: ComponentProps<typeof Animated.View>) {
  const viewRef = useRef<View>(null)
  const connectedView = useRef<MovedView>(undefined)

  const connectToValues = (view: MovedView) => {
    const previousView = connectedView.current
    const previousValues = previousView?.values ?? []
    connectedView.current = view
    for (const value of view.values) value.__addChild(view)
    updateRunningAnimations(view, previousValues)
    // Remove the old values last, because a value stops when its last view is removed.
    for (const value of previousValues) value.__removeChild(previousView!)
    // Apply the current values, because animations change the element without React.
    if (view.values.length || previousValues.length) view.update()
  }
  useLayoutEffect(() => {
    const animatableStyle = (StyleSheet.flatten(style as ViewStyle) ?? {}) as AnimatableStyle
    const getElement = () => viewRef.current as unknown as HTMLElement | null
    const currentStyles = () => {
      const { opacity, transform } = resolveStyles(animatableStyle)
      return {
        ...(opacity !== undefined && { opacity: String(opacity) }),
        ...(transform && { transform: toCssTransform(transform) }),
      }
    }
    const values = getAnimatedValues(animatableStyle)
    const update = () => {
      removeFinishedAnimations()
      Object.assign(getElement()?.style ?? {}, currentStyles())
    }
    connectToValues({ currentStyles, getElement, values, update })
  })
  const disconnect = useEffectEvent(
    () => connectedView.current && connectToValues({ ...connectedView.current, values: [] }),
  )
  useLayoutEffect(() => () => disconnect(), [])
  return (
    <View {...(props as ComponentProps<typeof View>)} ref={viewRef} style={resolveAnimatedValues(style) as ViewStyle} />
  )
}
