import { Animated, Easing } from 'react-native'
import type { Spring, Timing } from './motion.types'
import { bendsOf, type Look, type MovedView, originsOf, type ValueNode, viewsOf } from './valueGraph'

type MovingValue = ValueNode & {
  _value: number
  animate: (motion: BrowserMotion, onEnd?: Animated.EndCallback) => void
}
type Way = { toValue: number; duration: number; easing: (share: number) => number }

/** A motion that has ended holds its views where they stand for so long, unless something is drawn before. */
const REST_MS = 10_000

/** On a way that bends all the time, a look this often is enough. */
const LOOK_MS = 25

const running = new WeakMap<ValueNode, BrowserMotion>()

/** Taking a motion off its view costs the page a frame, also where nothing changes: it is left to the next one. */
const ended = new Set<Animation>()

/** Something is drawn: now the views stand by themselves. */
export function letGo() {
  for (const motion of ended) motion.cancel()
  ended.clear()
}

/**
 * A view that appears while its values are under way moves along, one that is taken off them stops: a motion that is left
 * on an element out of the page would keep the page drawing until its time is over.
 */
export function followMotions(view: MovedView, before: ValueNode[]) {
  const origins = new Set(view.values.flatMap(originsOf))
  for (const origin of origins) running.get(origin)?.take(view)
  for (const origin of before.flatMap(originsOf)) if (!origins.has(origin)) running.get(origin)?.drop(view)
}

/** Without what stays the same: another value may move that meanwhile. */
function changesIn(looks: (Look & { offset: number })[]): (Look & { offset: number })[] {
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
  constructor(
    private readonly way: Way,
    private readonly views: Set<MovedView>,
  ) {}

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
    for (const view of this.views) this.take(view)
  }

  take(view: MovedView) {
    const element = view.element()
    if (!element || this.played.has(element)) return
    const looks = changesIn(this.looksOf(view))
    if (!looks.length) return
    const { duration } = this.way
    const whole = duration + REST_MS
    const moving = looks.map((look) => ({ ...look, offset: (look.offset * duration) / whole }))
    const end = { ...looks.at(-1), offset: 1 }
    // A frame that is late counts from before the motion: it shows where that begins.
    const motion = element.animate([...moving, end], { duration: whole, fill: 'both' })
    // The browser would draw one more frame to find out by itself.
    motion.startTime = this.began
    // Beneath the motion the view is at its end already.
    const { offset: _, ...look } = end
    Object.assign(element.style, look)
    this.played.set(element, motion)
  }

  drop(view: MovedView) {
    const element = view.element()
    if (!element) return
    this.played.get(element)?.cancel()
    this.played.delete(element)
  }

  stop = () => this.end(false)

  private at = (share: number) => this.from + this.way.easing(share) * (this.way.toValue - this.from)

  private looksOf(view: MovedView) {
    const { value } = this
    const standing = value._value
    const looks = this.momentsOf(view).map((offset) => {
      value._value = this.at(offset)
      return { offset, ...view.look() }
    })
    value._value = standing
    return looks
  }

  /** The shares of the way at which a view has to be looked at: in between the browser finds its place itself. */
  private momentsOf(view: MovedView) {
    const { from, way } = this
    const bends = way.easing === Easing.linear ? bendsOf(view, this.value) : undefined
    if (!bends) {
      const count = Math.ceil(way.duration / LOOK_MS)
      return Array.from({ length: count + 1 }, (_, n) => n / count)
    }
    const shares = bends.map((at) => (at - from) / (way.toValue - from)).filter((share) => share > 0 && share < 1)
    return [0, ...new Set(shares.sort((one, other) => one - other)), 1]
  }

  private end(finished: boolean) {
    if (running.get(this.value) !== this) return
    running.delete(this.value)
    clearTimeout(this.timer)
    // Whoever stops it wants the value where it is seen.
    const passed = (performance.now() - this.began) / this.way.duration
    this.tell(this.at(finished ? 1 : Math.min(1, passed)))
    for (const motion of this.played.values()) {
      if (finished) ended.add(motion)
      else motion.cancel()
    }
    this.onEnd({ finished })
  }
}

/** A way that waits at first is a longer one that begins by standing still. */
function wayOf({ toValue, duration, delay = 0, easing = Easing.inOut(Easing.ease) }: Timing): Way {
  if (!delay) return { toValue, duration, easing }
  const whole = delay + duration
  return { toValue, duration: whole, easing: (share) => easing(Math.max(0, share * whole - delay) / duration) }
}

/** Moves a value once. The browser moves its views by itself where it can. */
export function timing(value: Animated.Value, motion: Timing): Animated.CompositeAnimation {
  const moving = value as unknown as MovingValue
  const stepped = Animated.timing(value, { ...motion, useNativeDriver: false })
  const start = (onEnd?: Animated.EndCallback) => {
    const views = motion.duration > 0 ? viewsOf(moving) : undefined
    if (views) moving.animate(new BrowserMotion(wayOf(motion), views), onEnd)
    else stepped.start(onEnd)
  }
  return { ...stepped, start }
}

type Oscillator = { _stiffness: number; _damping: number; _mass: number }

/** The library's own spring, its way worked out beforehand: it steps, and knows its end only when it is there. */
function courseOf(motion: Spring) {
  let made!: Oscillator
  const taker = Object.assign(new Animated.Value(0), { animate: (spring: Oscillator) => void (made = spring) })
  Animated.spring(taker, { ...motion, useNativeDriver: false }).start()

  const pace = Math.sqrt(made._stiffness / made._mass)
  const decay = Math.min(pace, made._damping / made._mass / 2)
  const swing = Math.sqrt(pace ** 2 - decay ** 2)
  // By then nobody sees it move any more.
  const seconds = 10 / decay
  const easing = (share: number) => {
    if (share === 1) return 1
    const time = share * seconds
    const sway = swing ? Math.sin(swing * time) / swing : time
    return 1 - Math.exp(-decay * time) * (Math.cos(swing * time) + decay * sway)
  }
  return { duration: seconds * 1000, easing }
}

export const spring = (value: Animated.Value, motion: Spring) =>
  timing(value, { toValue: motion.toValue, ...courseOf(motion) })
