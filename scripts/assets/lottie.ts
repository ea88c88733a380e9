import { shapesOf, round, type Item, type Point } from './svgShapes'

/** How a motion gets from one moment to the next: it starts and lands softly unless told otherwise. */
export const PACES = {
  soft: { o: { x: 0.37, y: 0 }, i: { x: 0.63, y: 1 } },
  even: { o: { x: 0.167, y: 0.167 }, i: { x: 0.833, y: 0.833 } },
  /** Thrown: fast at first, then slower. */
  thrown: { o: { x: 0.2, y: 0.6 }, i: { x: 0.5, y: 1 } },
  /** Falling: slow at first, then faster. */
  falling: { o: { x: 0.5, y: 0 }, i: { x: 0.8, y: 0.5 } },
}

/** One value for the whole film, or the values at some frames, each with its pace up to the next. */
export type Moments<T> = T | readonly (readonly [frame: number, value: T, pace?: keyof typeof PACES])[]

export type Motion = {
  /** The point about which the part turns and grows. */
  pivot?: Point
  /** Away from where it is drawn. */
  shift?: Moments<Point>
  /** Degrees, clockwise. */
  turn?: Moments<number>
  size?: Moments<number | Point>
  /** 0 is invisible. Parts that hang on this one keep their own. */
  show?: Moments<number>
  /** The frames on which the part is there at all. */
  during?: readonly [from: number, until: number]
}

export type Part = { drawing: string | Item[]; motion: Motion; parts: Part[] }

/** A piece of a drawing with its own motion. The parts that hang on it lie above it and go along. */
export const part = (drawing: string | Item[], motion: Motion = {}, ...parts: Part[]): Part => ({
  drawing,
  motion,
  parts,
})

export const isMoments = <T>(value: Moments<T>): value is readonly (readonly [number, T, (keyof typeof PACES)?])[] =>
  Array.isArray(value) && Array.isArray(value[0])

export function property<T>(moments: Moments<T>, write: (value: T) => number | readonly number[]) {
  if (!isMoments(moments)) return { a: 0, k: write(moments) }
  const last = moments.length - 1
  const k = moments.map(([t, value, pace = 'soft'], index) => ({
    t: round(t),
    s: [write(value)].flat(),
    ...(index < last ? PACES[pace] : {}),
  }))
  return { a: 1, k }
}

function transform({ pivot = [100, 100], shift, turn, size, show }: Motion) {
  const [x, y] = pivot
  const scale = (value: number | Point) => {
    const [across, down] = typeof value === 'number' ? [value, value] : value
    return [round(across * 100), round(down * 100), 100]
  }
  return {
    a: { a: 0, k: [x, y, 0] },
    p: property<Point>(shift ?? [0, 0], ([right, down]) => [round(x + right), round(y + down), 0]),
    ...(size !== undefined && { s: property(size, scale) }),
    ...(turn !== undefined && { r: property(turn, round) }),
    ...(show !== undefined && { o: property(show, (share) => round(share * 100)) }),
  }
}

export type Film = {
  name: string
  version?: string
  /** Frames a second, and how many there are. */
  rate: number
  frames: number
  width: number
  height?: number
  /** From the bottom to the top. */
  parts: Part[]
}

/** The document that the players of phone and browser understand alike: shape layers that hang on each other. */
export function film({ name, version = '5.5.2', rate, frames, width, height = width, parts }: Film) {
  const layers: Item[] = []
  const add = ({ drawing, motion, parts: above }: Part, parent?: number) => {
    const ind = layers.length + 1
    const shapes = typeof drawing === 'string' ? shapesOf(drawing) : drawing
    // Some players stand one frame past the last one when a film is over; it shows the same.
    const [ip, op] = motion.during ?? [0, frames + 1]
    layers.push({
      ind,
      ty: shapes.length ? 4 : 3,
      nm: name,
      ...(parent && { parent }),
      sr: 1,
      ks: transform(motion),
      ao: 0,
      ...(shapes.length && { shapes }),
      ip,
      op,
      st: 0,
    })
    for (const next of above) add(next, ind)
  }
  for (const next of parts) add(next)
  return {
    v: version,
    fr: rate,
    ip: 0,
    op: frames,
    w: width,
    h: height,
    nm: name,
    assets: [],
    layers: layers.reverse(),
  }
}
