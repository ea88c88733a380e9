import { isKeyframes, type Keyframes as Frames, type Motion, EASINGS } from '../lottie'
import { type Item as Shape, type Point, svgToShapes, toConstantProperty } from '../svgShapes'
import type { Ease, Property, Transform, Value } from './templates.mjs'
import type { DocumentContext } from './items'
import { type Drawing, getOutline } from './outlines'
import { roundToThousandths, toPathField } from './properties'

/**
 * A part that a figure adds to the template, as created by `part`. If it has an `ind`, layers of the template can be
 * attached to it.
 */
export type FigurePart = {
  drawing: string | Shape[]
  motion: Motion
  parts: FigurePart[]
  ind?: number
  /** Drawings for groups of the template, set by `createTemplateGroups`. */
  groupPaths?: Drawing[]
}

/** Creates an invisible parent layer for the layers of the template that refer to this `ind`. */
export const createParentLayer = (ind: number, motion: Motion, ...parts: FigurePart[]): FigurePart => ({
  drawing: '',
  motion,
  parts,
  ind,
})

/**
 * Creates a part from the template's groups that have no layer of their own. `groupPaths` contains the drawings for
 * their paths, in order.
 */
export const createTemplateGroups = (groupPaths: Drawing[], motion: Motion = {}): FigurePart => ({
  drawing: '',
  motion,
  parts: [],
  groupPaths,
})

const getEase = (easing: keyof typeof EASINGS = 'soft'): Ease => {
  const { o, i } = EASINGS[easing]
  return [o.x, o.y, i.x, i.y]
}

function toTemplateProperty<T>(frames: Frames<T>, convert: (value: T) => Value): Property {
  if (!isKeyframes(frames)) return convert(frames)
  return {
    moments: frames.map(([frame, value]) => [roundToThousandths(frame), convert(value)]),
    eases: frames.map(([, , easing]) => getEase(easing)),
  }
}

/** Returns the transform of a layer or, with two `axes`, of a group. */
export function toTransform({ pivot: [x, y] = [256, 256], shift, turn, size, opacity }: Motion, axes = 3): Transform {
  const toCoordinates = (right: number, down: number, depth = 0) =>
    [roundToThousandths(right), roundToThousandths(down), depth].slice(0, axes)
  const toScale = (value: number | Point) => {
    const [across, down] = typeof value === 'number' ? [value, value] : value
    return toCoordinates(across * 100, down * 100, 100)
  }
  return {
    a: toCoordinates(x, y),
    p: toTemplateProperty<Point>(shift ?? [0, 0], ([right, down]) => toCoordinates(x + right, y + down)),
    ...(size !== undefined && { s: toTemplateProperty(size, toScale) }),
    ...(turn !== undefined && { r: toTemplateProperty(turn, roundToThousandths) }),
    ...(opacity !== undefined && { o: toTemplateProperty(opacity, (share) => roundToThousandths(share * 100)) }),
  }
}

/** Adds a middle stop to a gradient with two stops, because documents created from a template need three. */
function addMiddleStop(g: { p: number; k: { k: number[] } }) {
  const { p, k } = g
  if (p === 3) return g
  if (p !== 2) throw new Error(`A gradient of these documents has three stops, not ${p}`)
  const insertMiddle = (numbers: number[], length: number) => {
    const [first, last] = [numbers.slice(0, length), numbers.slice(length)]
    return [...first, ...first.map((value, index) => roundToThousandths((value + (last[index] ?? 0)) / 2)), ...last]
  }
  return {
    p: 3,
    k: toConstantProperty([
      ...insertMiddle(k.k.slice(0, 8), 4),
      ...(k.k.length > 8 ? insertMiddle(k.k.slice(8), 2) : []),
    ]),
  }
}

/** Adds the names and indexes that shapes need in documents created from a template. */
export const addNames = (shapes: Shape[], context: DocumentContext): Shape[] =>
  shapes.map((shape) => ({
    ...(shape.ty === 'sh' && { ind: 0 }),
    ...shape,
    ...(shape.ty === 'gr' && { it: addNames(shape.it as Shape[], context) }),
    ...(shape.ty === 'gf' && { g: addMiddleStop(shape.g as { p: number; k: { k: number[] } }) }),
    nm: shape.nm ?? context.getName(String(shape.ty)),
  }))

type DrawingKeyframes = readonly (readonly [frame: number, svg: string, easing?: keyof typeof EASINGS])[]

/**
 * Creates shapes that change from one drawing to the next. All drawings need the same paths with the same numbers of
 * corners. The colours don't change.
 */
export function createMorphingShapes(keyframes: DrawingKeyframes): Shape[] {
  const drawings = keyframes.map(([, svg]) => svgToShapes(svg) as { it: Shape[] }[])
  const eases = keyframes.map(([, , easing]) => getEase(easing))
  return (drawings[0] ?? []).map((group, index) => ({
    ...group,
    it: group.it.map((item, itemIndex) => {
      if (item.ty !== 'sh') return item
      const outlines = drawings.map((shapes) => getOutline(shapes[index]?.it[itemIndex] ?? item))
      if (new Set(outlines.map(({ v }) => v.length)).size > 1) throw new Error('A line keeps its number of corners')
      return {
        ...item,
        ks: toPathField(
          keyframes.map(([frame]) => frame),
          outlines,
          eases,
        ),
      }
    }),
  }))
}
