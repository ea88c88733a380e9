import { Animated, Easing } from 'react-native'
import type { SpringOptions, TimingOptions } from './motion.types'
import {
  getSpeedChanges,
  type AnimatedStyles,
  type MovedView,
  getSourceValues,
  type ValueNode,
  getMovedViews,
} from './valueGraph'

type MovingValue = ValueNode & {
  _value: number
  animate: (motion: BrowserAnimation, onEnd?: Animated.EndCallback) => void
}
type AnimationCurve = { toValue: number; duration: number; easing: (share: number) => number }

/** Time in ms for which a finished animation still holds its views in place, unless a view is updated earlier. */
const HOLD_MS = 10_000

/** Time in ms between two keyframes of an animation that isn't linear. */
const KEYFRAME_INTERVAL_MS = 25

const runningAnimations = new WeakMap<ValueNode, BrowserAnimation>()

/**
 * Finished animations that still hold their views in place. Removing one costs a frame, so wait for the next update.
 */
const finishedAnimations = new Set<Animation>()

/** Removes the finished animations. Called when a view is updated, which costs a frame anyway. */
export function removeFinishedAnimations() {
  for (const motion of finishedAnimations) motion.cancel()
  finishedAnimations.clear()
}

/**
 * Adds a view to the running animations of its values, and removes it from those of its previous values. An animation
 * that is left on a removed element keeps the browser repainting until its end.
 */
export function updateRunningAnimations(view: MovedView, before: ValueNode[]) {
  const origins = new Set(view.values.flatMap(getSourceValues))
  for (const origin of origins) runningAnimations.get(origin)?.addView(view)
  for (const origin of before.flatMap(getSourceValues))
    if (!origins.has(origin)) runningAnimations.get(origin)?.removeView(view)
}

/** Keeps only the properties that change, because another value may be animating the others. */
function pickChangingProperties(
  looks: (AnimatedStyles & { offset: number })[],
): (AnimatedStyles & { offset: number })[] {
  const kinds = (['opacity', 'transform'] as const).filter((kind) =>
    looks.some((one) => one[kind] !== looks[0]?.[kind]),
  )
  if (!kinds.length) return []
  const isSame = (one: AnimatedStyles, other?: AnimatedStyles) =>
    !!other && kinds.every((kind) => one[kind] === other[kind])
  return looks
    .filter((one, n) => !(isSame(one, looks[n - 1]) && isSame(one, looks[n + 1])))
    .map((one) => ({ offset: one.offset, ...Object.fromEntries(kinds.map((kind) => [kind, one[kind]])) }))
}

/** One animation of a value. The browser gets all its keyframes at once, so no JavaScript runs until its end. */
class BrowserAnimation {
  /** Read by the animation library. False, because no other task has to wait until this animation has ended. */
  readonly __isInteraction = false
  private readonly animationsByElement = new Map<HTMLElement, Animation>()
  private began = 0
  private from = 0
  private value!: MovingValue
  private timer?: ReturnType<typeof setTimeout>
  private tell!: (value: number) => void
  private onEnd!: Animated.EndCallback
  constructor(
    private readonly curve: AnimationCurve,
    private readonly views: Set<MovedView>,
  ) {}

  /** Called by the animated value, after it has stopped its previous animation. */
  start(
    from: number,
    tell: (value: number) => void,
    onEnd: Animated.EndCallback,
    _before: unknown,
    value: MovingValue,
  ) {
    Object.assign(this, { from, tell, onEnd, value, began: performance.now() })
    this.timer = setTimeout(() => this.end(true), this.curve.duration)
    runningAnimations.set(value, this)
    for (const view of this.views) this.addView(view)
  }

  addView(view: MovedView) {
    const element = view.getElement()
    if (!element || this.animationsByElement.has(element)) return
    const looks = pickChangingProperties(this.createKeyframes(view))
    if (!looks.length) return
    const { duration } = this.curve
    const whole = duration + HOLD_MS
    const moving = looks.map((look) => ({ ...look, offset: (look.offset * duration) / whole }))
    const end = { ...looks.at(-1), offset: 1 }
    // `both` makes a frame that is timed before the start show the first keyframe.
    const motion = element.animate([...moving, end], { duration: whole, fill: 'both' })
    // Without a start time the browser draws one more frame to determine it.
    motion.startTime = this.began
    // Give the element its final style now. The animation covers that style until its end.
    const { offset: _, ...look } = end
    Object.assign(element.style, look)
    this.animationsByElement.set(element, motion)
  }

  removeView(view: MovedView) {
    const element = view.getElement()
    if (!element) return
    this.animationsByElement.get(element)?.cancel()
    this.animationsByElement.delete(element)
  }

  stop = () => this.end(false)

  private getValueAt = (share: number) => this.from + this.curve.easing(share) * (this.curve.toValue - this.from)

  private createKeyframes(view: MovedView) {
    const { value } = this
    const standing = value._value
    const looks = this.getKeyframeTimes(view).map((offset) => {
      value._value = this.getValueAt(offset)
      return { offset, ...view.currentStyles() }
    })
    value._value = standing
    return looks
  }

  /** Returns the times of the keyframes, from 0 (start) to 1 (end). The browser interpolates between them. */
  private getKeyframeTimes(view: MovedView) {
    const { from, curve } = this
    const bends = curve.easing === Easing.linear ? getSpeedChanges(view, this.value) : undefined
    if (!bends) {
      const count = Math.ceil(curve.duration / KEYFRAME_INTERVAL_MS)
      return Array.from({ length: count + 1 }, (_, n) => n / count)
    }
    const shares = bends.map((at) => (at - from) / (curve.toValue - from)).filter((share) => share > 0 && share < 1)
    return [0, ...new Set(shares.sort((one, other) => one - other)), 1]
  }

  private end(finished: boolean) {
    if (runningAnimations.get(this.value) !== this) return
    runningAnimations.delete(this.value)
    clearTimeout(this.timer)
    // When stopped early, the value has to match what is on the screen.
    const passed = (performance.now() - this.began) / this.curve.duration
    this.tell(this.getValueAt(finished ? 1 : Math.min(1, passed)))
    for (const motion of this.animationsByElement.values()) {
      if (finished) finishedAnimations.add(motion)
      else motion.cancel()
    }
    this.onEnd({ finished })
  }
}

/** Converts a delay into a longer animation that doesn't move at first. */
function toAnimationCurve({
  toValue,
  duration,
  delay = 0,
  easing = Easing.inOut(Easing.ease),
}: TimingOptions): AnimationCurve {
  if (!delay) return { toValue, duration, easing }
  const whole = delay + duration
  return { toValue, duration: whole, easing: (share) => easing(Math.max(0, share * whole - delay) / duration) }
}

/** Animates a value once. Where possible, the browser does that without running JavaScript. */
export function timing(value: Animated.Value, motion: TimingOptions): Animated.CompositeAnimation {
  const moving = value as unknown as MovingValue
  const stepped = Animated.timing(value, { ...motion, useNativeDriver: false })
  const start = (onEnd?: Animated.EndCallback) => {
    const views = motion.duration > 0 ? getMovedViews(moving) : undefined
    if (views) moving.animate(new BrowserAnimation(toAnimationCurve(motion), views), onEnd)
    else stepped.start(onEnd)
  }
  return { ...stepped, start }
}

type Oscillator = { _stiffness: number; _damping: number; _mass: number }

/** Calculates the duration and easing of a spring in advance. The library itself goes step by step. */
function calculateSpringCurve(motion: SpringOptions) {
  let made!: Oscillator
  const taker = Object.assign(new Animated.Value(0), { animate: (spring: Oscillator) => void (made = spring) })
  Animated.spring(taker, { ...motion, useNativeDriver: false }).start()

  const pace = Math.sqrt(made._stiffness / made._mass)
  const decay = Math.min(pace, made._damping / made._mass / 2)
  const swing = Math.sqrt(pace ** 2 - decay ** 2)
  // After this time, the movement is too small to see.
  const seconds = 10 / decay
  const easing = (share: number) => {
    if (share === 1) return 1
    const time = share * seconds
    const sway = swing ? Math.sin(swing * time) / swing : time
    return 1 - Math.exp(-decay * time) * (Math.cos(swing * time) + decay * sway)
  }
  return { duration: seconds * 1000, easing }
}

export const spring = (value: Animated.Value, motion: SpringOptions) =>
  timing(value, { toValue: motion.toValue, ...calculateSpringCurve(motion) })
