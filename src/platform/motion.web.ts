import { Animated, Easing } from 'react-native'
import type { Spring, Timing } from './motion.types'

/** A view that is placed by moving values. */
export type MovedView = {
  /** Puts it where its values stand. */
  update: () => void
  /** How it looks where its values stand, without putting it there. */
  look: () => Look
  element: () => HTMLElement | null
}
type Look = { opacity?: string; transform?: string }

/** What the library keeps of a value, and of all that is made from it down to the views. */
export type ValueNode = {
  __getChildren?: () => ValueNode[]
  /** What an interpolation is made from, or a sum or product. */
  _parent?: ValueNode
  _a?: ValueNode
  _b?: ValueNode
  /** Whoever wants to hear of each step. */
  _listeners?: object
} & Partial<MovedView>
type MovingValue = ValueNode & {
  _value: number
  animate: (motion: BrowserMotion, onEnd?: Animated.EndCallback) => void
}

/** Between two looks the browser finds the way itself. */
const LOOK_MS = 25

const running = new WeakMap<ValueNode, BrowserMotion>()
const childrenOf = (node: ValueNode) => node.__getChildren?.() ?? []
const originsOf = (node: ValueNode): ValueNode[] => {
  const parents = [node._parent, node._a, node._b].filter((parent) => parent !== undefined)
  return parents.length ? parents.flatMap(originsOf) : [node]
}

/** Every view below a value; one that uses it twice is there once. */
const viewsOf = (node: ValueNode) => new Set(leavesOf(node).filter((leaf) => leaf.update))
const leavesOf = (node: ValueNode): ValueNode[] => (node.update ? [node] : childrenOf(node).flatMap(leavesOf))

const isHeard = (node: ValueNode): boolean =>
  Object.keys(node._listeners ?? {}).length > 0 || childrenOf(node).some(isHeard)

/**
 * A view that appears while its values are under way moves along, one that is taken off them stops: a motion that is left
 * on an element out of the page would keep the page drawing until its time is over.
 */
export function followMotions(view: MovedView, values: ValueNode[], before: ValueNode[]) {
  const origins = new Set(values.flatMap(originsOf))
  for (const origin of origins) running.get(origin)?.take(view)
  for (const origin of before.flatMap(originsOf)) if (!origins.has(origin)) running.get(origin)?.drop(view)
}

/** Without what stays the same: another value may move that meanwhile. */
function changesIn(looks: (Look & { offset: number })[]): Keyframe[] {
  const kinds = (['opacity', 'transform'] as const).filter((kind) =>
    looks.some((one) => one[kind] !== looks[0]?.[kind]),
  )
  if (!kinds.length) return []
  const isSame = (one: Look, other?: Look) => !!other && kinds.every((kind) => one[kind] === other[kind])
  return looks
    .filter((one, n) => !(isSame(one, looks[n - 1]) && isSame(one, looks[n + 1])))
    .map((one) => ({ offset: one.offset, ...Object.fromEntries(kinds.map((kind) => [kind, one[kind]])) }))
}

/** One way of a value. All looks on it are handed to the browser at once, and the page rests until its end. */
class BrowserMotion {
  /** The library asks: nothing has to wait for this motion. */
  readonly __isInteraction = false
  private readonly played = new Map<HTMLElement, Animation>()
  private began = 0
  private from = 0
  private value!: MovingValue
  private timer?: ReturnType<typeof setTimeout>
  private tell!: (value: number) => void
  private onEnd!: Animated.EndCallback
  constructor(private readonly way: ReturnType<typeof withoutDelay>) {}

  /** Called by the value, which has ended its motion before and stands where that has left it. */
  start(
    from: number,
    tell: (value: number) => void,
    onEnd: Animated.EndCallback,
    _before: unknown,
    value: MovingValue,
  ) {
    Object.assign(this, { from, tell, onEnd, value, began: performance.now() })
    this.timer = setTimeout(() => this.end(true), this.way.duration)
    running.set(value, this)
    for (const view of viewsOf(value)) this.take(view as MovedView)
  }

  take(view: MovedView) {
    const element = view.element()
    if (!element || this.played.has(element)) return
    const looks = this.looksOf(view)
    if (!looks.length) return
    const passed = performance.now() - this.began
    this.played.set(element, element.animate(looks, { duration: this.way.duration, delay: -passed, fill: 'forwards' }))
  }

  drop(view: MovedView) {
    const element = view.element()
    if (!element) return
    this.played.get(element)?.cancel()
    this.played.delete(element)
  }

  stop = () => this.end(false)

  private at = (share: number) => this.from + this.way.easing(share) * (this.way.toValue - this.from)

  private looksOf({ look }: MovedView): Keyframe[] {
    const { value } = this
    const standing = value._value
    const count = Math.ceil(this.way.duration / LOOK_MS)
    const looks = Array.from({ length: count + 1 }, (_, n) => {
      value._value = this.at(n / count)
      return { offset: n / count, ...look() }
    })
    value._value = standing
    return changesIn(looks)
  }

  private end(finished: boolean) {
    if (running.get(this.value) !== this) return
    running.delete(this.value)
    clearTimeout(this.timer)
    // Whoever stops it wants the value where it is seen.
    const passed = (performance.now() - this.began) / this.way.duration
    this.tell(this.at(finished ? 1 : Math.min(1, passed)))
    for (const motion of this.played.values()) motion.cancel()
    this.onEnd({ finished })
  }
}

/** Whoever listens to the steps of a value, or draws it in his own way, gets each of them. */
const needsSteps = (value: ValueNode) => isHeard(value) || [...viewsOf(value)].some((view) => !view.look)

/** The same way as one that begins at once and stands still at first. */
function withoutDelay({ duration, delay = 0, easing = Easing.inOut(Easing.ease), toValue }: Timing) {
  const whole = delay + duration
  return { toValue, duration: whole, easing: (share: number) => easing(Math.max(0, share * whole - delay) / duration) }
}

/** Moves a value once. The browser moves its views by itself where it can. */
export function timing(value: Animated.Value, motion: Timing): Animated.CompositeAnimation {
  const moving = value as unknown as MovingValue
  const stepped = Animated.timing(value, { ...motion, useNativeDriver: false })
  return {
    ...stepped,
    start: (onEnd) =>
      motion.duration === 0 || needsSteps(moving)
        ? stepped.start(onEnd)
        : moving.animate(new BrowserMotion(withoutDelay(motion)), onEnd),
  }
}

/** Nobody knows a spring's end beforehand: it goes step by step. */
export const spring = (value: Animated.Value, motion: Spring) =>
  Animated.spring(value, { ...motion, useNativeDriver: false })
