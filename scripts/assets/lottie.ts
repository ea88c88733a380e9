import { svgToShapes, roundToHundredths, type Item, type Point } from './svgShapes'

/** The easing between two keyframes. The default is `soft`. */
export const EASINGS = {
  soft: { o: { x: 0.37, y: 0 }, i: { x: 0.63, y: 1 } },
  even: { o: { x: 0.167, y: 0.167 }, i: { x: 0.833, y: 0.833 } },
  /** Fast at first, then slower. */
  thrown: { o: { x: 0.2, y: 0.6 }, i: { x: 0.5, y: 1 } },
  /** Slow at first, then faster. */
  falling: { o: { x: 0.5, y: 0 }, i: { x: 0.8, y: 0.5 } },
}

/** Either one value for the whole animation or a list of keyframes, each with the easing to the next one. */
export type Keyframes<T> = T | readonly (readonly [frame: number, value: T, easing?: keyof typeof EASINGS])[]

export type Motion = {
  /** The point around which the part turns and scales. */
  pivot?: Point
  /** Offset from the position where the part is drawn. */
  shift?: Keyframes<Point>
  /** Degrees, clockwise. */
  turn?: Keyframes<number>
  size?: Keyframes<number | Point>
  /** From 0 to 1. Doesn't affect attached parts. */
  opacity?: Keyframes<number>
  /** The frames in which the part is visible. */
  during?: readonly [from: number, until: number]
}

export type Part = { drawing: string | Item[]; motion: Motion; parts: Part[] }

/** Creates a part of a drawing that has its own motion. Attached `parts` lie above this part and move with it. */
export const part = (drawing: string | Item[], motion: Motion = {}, ...parts: Part[]): Part => ({
  drawing,
  motion,
  parts,
})

export const isKeyframes = <T>(
  value: Keyframes<T>,
): value is readonly (readonly [number, T, (keyof typeof EASINGS)?])[] =>
  Array.isArray(value) && Array.isArray(value[0])

export function toLottieProperty<T>(keyframes: Keyframes<T>, convert: (value: T) => number | readonly number[]) {
  if (!isKeyframes(keyframes)) return { a: 0, k: convert(keyframes) }
  const last = keyframes.length - 1
  const k = keyframes.map(([t, value, easing = 'soft'], index) => ({
    t: roundToHundredths(t),
    s: [convert(value)].flat(),
    ...(index < last ? EASINGS[easing] : {}),
  }))
  return { a: 1, k }
}

function toLottieTransform({ pivot = [100, 100], shift, turn, size, opacity }: Motion) {
  const [x, y] = pivot
  const toScale = (value: number | Point) => {
    const [across, down] = typeof value === 'number' ? [value, value] : value
    return [roundToHundredths(across * 100), roundToHundredths(down * 100), 100]
  }
  return {
    a: { a: 0, k: [x, y, 0] },
    p: toLottieProperty<Point>(shift ?? [0, 0], ([right, down]) => [
      roundToHundredths(x + right),
      roundToHundredths(y + down),
      0,
    ]),
    ...(size !== undefined && { s: toLottieProperty(size, toScale) }),
    ...(turn !== undefined && { r: toLottieProperty(turn, roundToHundredths) }),
    ...(opacity !== undefined && { o: toLottieProperty(opacity, (share) => roundToHundredths(share * 100)) }),
  }
}

export type AnimationOptions = {
  name: string
  version?: string
  /** Frames per second. */
  rate: number
  /** Number of frames. */
  frames: number
  width: number
  height?: number
  /** The parts of the drawing, from bottom to top. */
  parts: Part[]
}

/**
 * Creates an animation document from nested shape layers, which look the same in the animation players of phone and
 * browser.
 */
export function createAnimation({
  name,
  version = '5.5.2',
  rate,
  frames,
  width,
  height = width,
  parts,
}: AnimationOptions) {
  const layers: Item[] = []
  const addLayer = ({ drawing, motion, parts: children }: Part, parent?: number) => {
    const ind = layers.length + 1
    const shapes = typeof drawing === 'string' ? svgToShapes(drawing) : drawing
    // Some animation players stop one frame after the end, so keep all parts visible for one more frame.
    const [ip, op] = motion.during ?? [0, frames + 1]
    layers.push({
      ind,
      ty: shapes.length ? 4 : 3,
      nm: name,
      ...(parent && { parent }),
      sr: 1,
      ks: toLottieTransform(motion),
      ao: 0,
      ...(shapes.length && { shapes }),
      ip,
      op,
      st: 0,
    })
    for (const next of children) addLayer(next, ind)
  }
  for (const next of parts) addLayer(next)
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
