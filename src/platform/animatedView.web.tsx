import { type ComponentProps, useEffectEvent, useLayoutEffect, useRef } from 'react'
import { type Animated, StyleSheet, View, type ViewStyle } from 'react-native'
import { followMotions, letGo } from './motion.web'
import { isValueNode, type MovedView, type ValueNode } from './valueGraph'

type Value = number | string | ValueNode
type Motion = { opacity?: Value; transform?: Record<string, Value>[] }

const now = (value: Value) => (isValueNode(value) ? value.__getValue() : value)

const movingIn = ({ opacity, transform = [] }: Motion) =>
  [opacity, ...transform.flatMap((part) => Object.values(part))].filter(isValueNode)

const standing = ({ opacity, transform }: Motion) => ({
  ...(opacity !== undefined && { opacity: now(opacity) }),
  ...(transform && {
    transform: transform.map((part) => Object.fromEntries(Object.entries(part).map(([name, by]) => [name, now(by)]))),
  }),
})

/** The style as it stands now; sheets stay what they are. */
const still = (style: unknown): unknown => {
  if (Array.isArray(style)) return style.map(still)
  return style && movingIn(style as Motion).length ? { ...style, ...standing(style as Motion) } : style
}

const cssOf = (transform: Record<string, number | string>[]) =>
  transform
    .flatMap((part) => Object.entries(part))
    .map(([name, by]) => `${name}(${by}${typeof by === 'number' && /^(translate|persp)/.test(name) ? 'px' : ''})`)
    .join(' ')

/**
 * Moves by `opacity` and `transform` alone. The browser's own animated view would go through React at each step; this
 * one writes them where they are drawn.
 */
export function AnimatedView({ style, ...rest }: ComponentProps<typeof Animated.View>) {
  const box = useRef<View>(null)
  const heard = useRef<MovedView>(undefined)

  const hear = (view: MovedView) => {
    const before = heard.current
    const left = before?.values ?? []
    heard.current = view
    for (const value of view.values) value.__addChild(view)
    followMotions(view, left)
    // Only now: a value that nobody hears stops.
    for (const value of left) value.__removeChild(before!)
    // React does not know where a motion has left the view.
    if (view.values.length || left.length) view.update()
  }
  useLayoutEffect(() => {
    const motion = (StyleSheet.flatten(style as ViewStyle) ?? {}) as Motion
    const element = () => box.current as unknown as HTMLElement | null
    const look = () => {
      const { opacity, transform } = standing(motion)
      return {
        ...(opacity !== undefined && { opacity: String(opacity) }),
        ...(transform && { transform: cssOf(transform) }),
      }
    }
    const values = movingIn(motion)
    const update = () => {
      letGo()
      Object.assign(element()?.style ?? {}, look())
    }
    hear({ look, element, values, update })
  })
  const leave = useEffectEvent(() => heard.current && hear({ ...heard.current, values: [] }))
  useLayoutEffect(() => () => leave(), [])
  return <View {...(rest as ComponentProps<typeof View>)} ref={box} style={still(style) as ViewStyle} />
}
