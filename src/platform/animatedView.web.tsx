import { type ComponentProps, useEffectEvent, useLayoutEffect, useRef } from 'react'
import { type Animated, StyleSheet, View, type ViewStyle } from 'react-native'
import { followMotions, type MovedView, type ValueNode } from './motion.web'

/** A moving value as the browser's library keeps it: it tells its children of each step. */
type Moving = ValueNode & {
  __getValue: () => number | string
  __addChild: (child: MovedView) => void
  __removeChild: (child: MovedView) => void
}
type Value = number | string | Moving
type Motion = { opacity?: Value; transform?: Record<string, Value>[] }

const isMoving = (value: unknown): value is Moving =>
  typeof value === 'object' && value !== null && '__addChild' in value
const now = (value: Value) => (isMoving(value) ? value.__getValue() : value)

const movingIn = ({ opacity, transform = [] }: Motion) =>
  [opacity, ...transform.flatMap((part) => Object.values(part))].filter(isMoving)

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
  const heard = useRef<{ values: Moving[]; view?: MovedView }>({ values: [] })

  const hear = (values: Moving[], view: MovedView) => {
    const before = heard.current
    heard.current = { values, view }
    for (const value of values) value.__addChild(view)
    followMotions(view, values, before.values)
    // Only now: a value that nobody hears stops.
    if (before.view) for (const value of before.values) value.__removeChild(before.view)
    // React does not know where a motion has left the view.
    if (values.length || before.values.length) view.update()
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
    hear(movingIn(motion), { look, element, update: () => void Object.assign(element()?.style ?? {}, look()) })
  })
  const leave = useEffectEvent(() => heard.current.view && hear([], heard.current.view))
  useLayoutEffect(() => () => leave(), [])
  return <View {...(rest as ComponentProps<typeof View>)} ref={box} style={still(style) as ViewStyle} />
}
