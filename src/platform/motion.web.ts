import { Animated, Easing } from 'react-native'
import type { SpringOptions, TimingOptions } from './motion.types'
import {
  getSpeedChanges,
  type AnimatedStyles,
  type MovedView,
  getSourceValue,
  type ValueNode,
  getMovedViews,
} from './valueGraph'

type MovingValue = ValueNode & {
  _value: number
  animate: (animation: BrowserAnimation, onEnd?: Animated.EndCallback) => void
}
type AnimationCurve = { toValue: number; duration: number; easing: (progress: number) => number }

/**
 * Maximum time in ms that a finished animation holds its views in place. The next update of any view removes it
 * earlier.
 */
const HOLD_MS = 10_000

/** Time in ms between two keyframes. Simple linear animations have fewer keyframes. */
const KEYFRAME_INTERVAL_MS = 25

const runningAnimations = new WeakMap<ValueNode, BrowserAnimation>()

/** Finished animations that still hold their views in place. They are removed with the next update of any view. */
const finishedAnimations = new Set<Animation>()

/**
 * Removes the finished animations. Called when a view is updated anyway, because removing them separately would cost a
 * frame.
 */
export function removeFinishedAnimations() {
  for (const animation of finishedAnimations) animation.cancel()
  finishedAnimations.clear()
}

/**
 * Adds a view to the running animations of its values, and removes it from those of its previous values. An animation
 * that is left on a removed element keeps the browser repainting until its end.
 */
export function updateRunningAnimations(view: MovedView, previousValues: ValueNode[]) {
  const sources = new Set(view.values.map(getSourceValue))
  for (const source of sources) runningAnimations.get(source)?.addView(view)
  for (const source of previousValues.map(getSourceValue))
    if (!sources.has(source)) runningAnimations.get(source)?.removeView(view)
}

/** Keeps only the properties that change, because another value may be animating the others. */
function pickChangingProperties(
  keyframes: (AnimatedStyles & { offset: number })[],
): (AnimatedStyles & { offset: number })[] {
  const properties = (['opacity', 'transform'] as const).filter((property) =>
    keyframes.some((keyframe) => keyframe[property] !== keyframes[0]?.[property]),
  )
  if (!properties.length) return []
  const isSame = (styles: AnimatedStyles, other?: AnimatedStyles) =>
    !!other && properties.every((property) => styles[property] === other[property])
  return keyframes
    .filter((keyframe, n) => !(isSame(keyframe, keyframes[n - 1]) && isSame(keyframe, keyframes[n + 1])))
    .map((keyframe) => ({
      offset: keyframe.offset,
      ...Object.fromEntries(properties.map((property) => [property, keyframe[property]])),
    }))
}

/** One animation of a value. The browser gets all its keyframes at once, so no JavaScript runs until its end. */
class BrowserAnimation {
  private readonly animationsByElement = new Map<HTMLElement, Animation>()
  private startTime = 0
  private startValue = 0
  private value!: MovingValue
  private timer?: ReturnType<typeof setTimeout>
  private setValue!: (value: number) => void
  private onEnd!: Animated.EndCallback
  constructor(
    private readonly curve: AnimationCurve,
    private readonly views: Set<MovedView>,
  ) {}

  /** Called by the animated value, after it has stopped its previous animation. */
  start(
    startValue: number,
    setValue: (value: number) => void,
    onEnd: Animated.EndCallback,
    _previousAnimation: unknown,
    value: MovingValue,
  ) {
    Object.assign(this, { startValue, setValue, onEnd, value, startTime: performance.now() })
    this.timer = setTimeout(() => this.end(true), this.curve.duration)
    runningAnimations.set(value, this)
    for (const view of this.views) this.addView(view)
  }

  addView(view: MovedView) {
    const element = view.getElement()
    if (!element || this.animationsByElement.has(element)) return
    const keyframes = pickChangingProperties(this.createKeyframes(view))
    if (!keyframes.length) return
    const { duration } = this.curve
    const totalMs = duration + HOLD_MS
    const movingKeyframes = keyframes.map((keyframe) => ({
      ...keyframe,
      offset: (keyframe.offset * duration) / totalMs,
    }))
    const end = { ...keyframes.at(-1), offset: 1 }
    // A frame's timestamp can be earlier than the start time. `fill: 'both'` makes such a frame show the first
    // keyframe.
    const animation = element.animate([...movingKeyframes, end], { duration: totalMs, fill: 'both' })
    // Set the start time, because the browser would otherwise draw one more frame to determine it.
    animation.startTime = this.startTime
    // Give the element its final style now. The animation overrides that style until it is removed.
    const { offset: _, ...finalStyles } = end
    Object.assign(element.style, finalStyles)
    this.animationsByElement.set(element, animation)
  }

  removeView(view: MovedView) {
    const element = view.getElement()
    if (!element) return
    this.animationsByElement.get(element)?.cancel()
    this.animationsByElement.delete(element)
  }

  stop = () => this.end(false)

  private getValueAt = (progress: number) =>
    this.startValue + this.curve.easing(progress) * (this.curve.toValue - this.startValue)

  private createKeyframes(view: MovedView) {
    const { value } = this
    const currentValue = value._value
    const keyframes = this.getKeyframeTimes(view).map((offset) => {
      value._value = this.getValueAt(offset)
      return { offset, ...view.currentStyles() }
    })
    value._value = currentValue
    return keyframes
  }

  /** Returns the times of the keyframes, from 0 (start) to 1 (end). The browser interpolates between them. */
  private getKeyframeTimes(view: MovedView) {
    const { startValue, curve } = this
    const speedChanges = curve.easing === Easing.linear ? getSpeedChanges(view, this.value) : undefined
    if (!speedChanges) {
      const count = Math.ceil(curve.duration / KEYFRAME_INTERVAL_MS)
      return Array.from({ length: count + 1 }, (_, n) => n / count)
    }
    const times = speedChanges
      .map((at) => (at - startValue) / (curve.toValue - startValue))
      .filter((progress) => progress > 0 && progress < 1)
    return [0, ...new Set(times.sort((a, b) => a - b)), 1]
  }

  private end(finished: boolean) {
    if (runningAnimations.get(this.value) !== this) return
    runningAnimations.delete(this.value)
    clearTimeout(this.timer)
    // If the animation was stopped early, set the value that matches what is on the screen.
    const progress = (performance.now() - this.startTime) / this.curve.duration
    this.setValue(this.getValueAt(finished ? 1 : Math.min(1, progress)))
    for (const animation of this.animationsByElement.values()) {
      if (finished) finishedAnimations.add(animation)
      else animation.cancel()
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
  const totalMs = delay + duration
  return {
    toValue,
    duration: totalMs,
    easing: (progress) => easing(Math.max(0, progress * totalMs - delay) / duration),
  }
}

/** Creates an animation that changes a value once. Where possible, the browser plays it without running JavaScript. */
export function timing(value: Animated.Value, options: TimingOptions): Animated.CompositeAnimation {
  const animatedValue = value as unknown as MovingValue
  const steppedAnimation = Animated.timing(value, { ...options, useNativeDriver: false })
  const start = (onEnd?: Animated.EndCallback) => {
    const views = options.duration > 0 ? getMovedViews(animatedValue) : undefined
    if (views) animatedValue.animate(new BrowserAnimation(toAnimationCurve(options), views), onEnd)
    else steppedAnimation.start(onEnd)
  }
  return { ...steppedAnimation, start }
}

type Oscillator = { _stiffness: number; _damping: number; _mass: number }

/**
 * Calculates the duration and easing of a spring in advance, because the browser needs all keyframes at once. The
 * library itself only calculates one step at a time.
 */
function calculateSpringCurve(options: SpringOptions) {
  let oscillator!: Oscillator
  const recorder = Object.assign(new Animated.Value(0), { animate: (spring: Oscillator) => void (oscillator = spring) })
  Animated.spring(recorder, { ...options, useNativeDriver: false }).start()

  const frequency = Math.sqrt(oscillator._stiffness / oscillator._mass)
  const decay = Math.min(frequency, oscillator._damping / oscillator._mass / 2)
  const dampedFrequency = Math.sqrt(frequency ** 2 - decay ** 2)
  // After this time, the movement is too small to see.
  const seconds = 10 / decay
  const easing = (progress: number) => {
    if (progress === 1) return 1
    const time = progress * seconds
    const sine = dampedFrequency ? Math.sin(dampedFrequency * time) / dampedFrequency : time
    return 1 - Math.exp(-decay * time) * (Math.cos(dampedFrequency * time) + decay * sine)
  }
  return { duration: seconds * 1000, easing }
}

export const spring = (value: Animated.Value, options: SpringOptions) =>
  timing(value, { toValue: options.toValue, ...calculateSpringCurve(options) })
