import { Animated } from 'react-native'
import type { Timing } from './motion.types'

/** A view that stands where its values say, and can tell how it looks at any of them. */
export type MovedView = { update: () => void; look: () => Keyframe; element: () => HTMLElement | null }

/** What the browser's library keeps of a value and of all that is interpolated from it. */
type Node = {
  __getChildren?: () => Node[]
  _parent?: Node
  _value?: number
  _listeners?: object
  look?: MovedView['look']
}
type Animating = {
  _value: number
  animate: (motion: BrowserMotion, onEnd?: Animated.EndCallback) => void
  stopAnimation: () => void
  resetAnimation: () => void
}

/** Between two looks the browser finds the way itself. */
const LOOK_MS = 25

const viewsOf = (node: Node): MovedView[] =>
  node.look ? [node as MovedView] : (node.__getChildren?.() ?? []).flatMap(viewsOf)
const isHeard = (node: Node): boolean =>
  Object.keys(node._listeners ?? {}).length > 0 || (node.__getChildren?.() ?? []).some(isHeard)

const running = new WeakMap<Node, BrowserMotion>()

/** A view that appears while its value is under way moves along. */
export function joinMotion(view: MovedView, values: object[]) {
  for (let node of values as (Node | undefined)[]) {
    while (node?._parent) node = node._parent
    const motion = node && running.get(node)
    if (motion) return motion.take([view])
  }
}

/** The looks of the whole way are handed over at once, and the page rests until its end. */
class BrowserMotion {
  __isInteraction = false
  private began = 0
  private from = 0
  private value!: Animating
  private played: Animation[] = []
  private timer?: ReturnType<typeof setTimeout>
  private tell!: (value: number) => void
  private onEnd!: Animated.EndCallback
  constructor(private way: Timing) {}

  private at = (share: number) => this.from + this.way.easing(share) * (this.way.toValue - this.from)

  start(from: number, tell: (value: number) => void, onEnd: Animated.EndCallback, _before: unknown, value: Animating) {
    Object.assign(this, { from, tell, onEnd, value, began: performance.now() })
    this.timer = setTimeout(() => this.end(true), this.way.duration)
    running.set(value as Node, this)
    this.take([...new Set(viewsOf(value as Node))])
  }

  take(views: MovedView[]) {
    const { value } = this
    const { duration } = this.way
    const count = Math.max(1, Math.ceil(duration / LOOK_MS))
    const looks: Keyframe[][] = views.map(() => [])
    const now = value._value
    for (let n = 0; n <= count; n++) {
      value._value = this.at(n / count)
      views.forEach((view, place) => looks[place]!.push({ offset: n / count, ...view.look() }))
    }
    value._value = now
    views.forEach((view, place) => {
      const way = looks[place]!.filter((look, n, all) => !(isSame(look, all[n - 1]) && isSame(look, all[n + 1])))
      if (way.length === 2 && isSame(way[0]!, way[1])) return
      const motion = view.element()?.animate(way, { duration, fill: 'forwards' })
      if (!motion) return
      motion.currentTime = performance.now() - this.began
      this.played.push(motion)
    })
  }

  private end(finished: boolean) {
    clearTimeout(this.timer)
    if (running.get(this.value as Node) !== this) return
    running.delete(this.value as Node)
    this.tell(this.at(finished ? 1 : Math.min(1, (performance.now() - this.began) / this.way.duration)))
    for (const motion of this.played) motion.cancel()
    this.onEnd({ finished })
  }

  stop = () => this.end(false)
}

const isSame = (look: Keyframe, other?: Keyframe) =>
  !!other && look.opacity === other.opacity && look.transform === other.transform

/** Moves a value once. Whoever listens to its steps gets them from the library; views alone are left to the browser. */
export function timing(value: Animated.Value, way: Timing): Animated.CompositeAnimation {
  const own = value as unknown as Animating
  const stepped = Animated.timing(value, { ...way, useNativeDriver: false })
  return {
    ...stepped,
    start: (onEnd) =>
      way.duration === 0 || isHeard(value as Node) ? stepped.start(onEnd) : own.animate(new BrowserMotion(way), onEnd),
  }
}
