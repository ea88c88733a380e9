import { isMoments, type Moments as Frames, type Motion, PACES } from '../lottie'
import { type Item as Shape, type Point, shapesOf, still } from '../svgShapes'
import type { Ease, Property, Transform, Value } from './given.mjs'
import type { Pen } from './items'
import { type Drawing, outlineOf } from './outlines'
import { exact, writtenPath } from './properties'

/** A piece of a drawing of ours, as `part` makes it. With a number it carries the given layers that hang on it. */
export type Piece = {
  drawing: string | Shape[]
  motion: Motion
  parts: Piece[]
  ind?: number
  /** As `given` makes it. */
  together?: Drawing[]
}

/** Draws nothing and carries the given layers that name it as their parent; they lie where their table puts them. */
export const carrier = (ind: number, motion: Motion, ...parts: Piece[]): Piece => ({ drawing: '', motion, parts, ind })

/** Draws the groups that a table gives without a layer of their own: paths in their order. */
export const given = (together: Drawing[], motion: Motion = {}): Piece => ({ drawing: '', motion, parts: [], together })

const easeOf = (pace: keyof typeof PACES = 'soft'): Ease => {
  const { o, i } = PACES[pace]
  return [o.x, o.y, i.x, i.y]
}

function property<T>(frames: Frames<T>, write: (value: T) => Value): Property {
  if (!isMoments(frames)) return write(frames)
  return {
    moments: frames.map(([frame, value]) => [exact(frame), write(value)]),
    eases: frames.map(([, , pace]) => easeOf(pace)),
  }
}

/** The transform of a layer or, with two `axes`, of a group. */
export function transformOf({ pivot: [x, y] = [256, 256], shift, turn, size, show }: Motion, axes = 3): Transform {
  const point = (right: number, down: number, depth = 0) => [exact(right), exact(down), depth].slice(0, axes)
  const scale = (value: number | Point) => {
    const [across, down] = typeof value === 'number' ? [value, value] : value
    return point(across * 100, down * 100, 100)
  }
  return {
    a: point(x, y),
    p: property<Point>(shift ?? [0, 0], ([right, down]) => point(x + right, y + down)),
    ...(size !== undefined && { s: property(size, scale) }),
    ...(turn !== undefined && { r: property(turn, exact) }),
    ...(show !== undefined && { o: property(show, (share) => exact(share * 100)) }),
  }
}

/** Three stops, as every gradient of these documents has them: between two of them lies their middle. */
function withThreeStops(g: { p: number; k: { k: number[] } }) {
  const { p, k } = g
  if (p === 3) return g
  if (p !== 2) throw new Error(`A gradient of these documents has three stops, not ${p}`)
  const between = (numbers: number[], length: number) => {
    const [first, last] = [numbers.slice(0, length), numbers.slice(length)]
    return [...first, ...first.map((value, index) => exact((value + (last[index] ?? 0)) / 2)), ...last]
  }
  return { p: 3, k: still([...between(k.k.slice(0, 8), 4), ...(k.k.length > 8 ? between(k.k.slice(8), 2) : [])]) }
}

/** Gives the shapes of a drawing the names and numbers that these documents ask for. */
export const named = (shapes: Shape[], pen: Pen): Shape[] =>
  shapes.map((shape) => ({
    ...(shape.ty === 'sh' && { ind: 0 }),
    ...shape,
    ...(shape.ty === 'gr' && { it: named(shape.it as Shape[], pen) }),
    ...(shape.ty === 'gf' && { g: withThreeStops(shape.g as { p: number; k: { k: number[] } }) }),
    nm: shape.nm ?? pen.nameOf(String(shape.ty)),
  }))

type Changing = readonly (readonly [frame: number, svg: string, pace?: keyof typeof PACES])[]

/** A drawing whose lines change: the same pieces with as many corners at each moment. Colours stay the first one's. */
export function changing(moments: Changing): Shape[] {
  const drawn = moments.map(([, svg]) => shapesOf(svg) as { it: Shape[] }[])
  const eases = moments.map(([, , pace]) => easeOf(pace))
  return (drawn[0] ?? []).map((group, index) => ({
    ...group,
    it: group.it.map((item, place) => {
      if (item.ty !== 'sh') return item
      const outlines = drawn.map((shapes) => outlineOf(shapes[index]?.it[place] ?? item))
      if (new Set(outlines.map(({ v }) => v.length)).size > 1) throw new Error('A line keeps its number of corners')
      return {
        ...item,
        ks: writtenPath(
          moments.map(([frame]) => frame),
          outlines,
          eases,
        ),
      }
    }),
  }))
}
