import { type Matrix, IDENTITY, multiplyMatrices } from '../matrix'
import { type Item as Shape, toConstantProperty } from '../svgShapes'
import type { Gradient, Item, Path, Stroke } from './templates.mjs'
import { type Drawing, type Outline, createKeyframeOutlines } from './outlines'
import { getMatrixAt, toPropertyField, toPathField, toPointField, toTransformFields } from './properties'

/** What all items share while a document is being created. */
export type DocumentContext = {
  /** Returns the name of an item by its type, for templates that don't name each item. */
  getName: (kind: string) => string
  /** Outlines that several paths of the document share, by name. */
  sharedOutlines: Map<string, Outline[]>
}

/**
 * How the paths of a layer are drawn:
 * - A number: on the canvas, as they look in that frame.
 * - "each": on the canvas, each outline as it looks in the frame in which it first appears.
 * - "apart": around the origin of the path's own group, wherever the group is on the canvas.
 */
export type Pose = number | 'each' | 'apart'

/** The drawings of one layer. */
type LayerSource = {
  /** The drawings that aren't used yet, in the order of the layer's paths. */
  remainingDrawings: Drawing[]
  /** Returns the transform from the current group to the canvas in the given frame. */
  getTransform: (frame: number) => Matrix
  pose: Pose
  /**
   * The items at the end of a group that accepts additional shapes: the figure's shapes for this layer, and the group's
   * transform.
   */
  closingItems: Shape[]
}

const IDENTITY_TRANSFORM = { p: [0, 0], a: [0, 0], s: [100, 100], r: 0, o: 100, sk: 0, sa: 0 }

function createPathItem(
  path: Path,
  context: DocumentContext,
  { remainingDrawings, getTransform, pose }: LayerSource,
): Shape {
  const getPathTransform =
    pose === 'apart' ? () => IDENTITY : (frame: number) => getTransform(pose === 'each' ? frame : pose)
  const outlines = createKeyframeOutlines(path, remainingDrawings, context.sharedOutlines, getPathTransform)
  const { times, eases = [] } = path
  const ks = times ? toPathField(times, outlines, eases) : toConstantProperty(outlines[0])
  return { ind: 0, ty: 'sh', ks, nm: context.getName('sh') }
}

const createStrokeItem = ({ c, o, w, lc, lj, ml }: Stroke, nm: string): Shape => ({
  ty: 'st',
  c: toConstantProperty([...c, 1]),
  o: toConstantProperty(o),
  w: toPropertyField(w),
  lc,
  lj,
  ...(ml !== undefined && { ml }),
  nm,
})

const createFillItem = (c: number[], o: number, nm: string): Shape => ({
  ty: 'fl',
  c: toConstantProperty([...c, 1]),
  o: toConstantProperty(o),
  r: 1,
  nm,
})

const createGradientItem = ({ nm, t, s, e, k, h, a }: Gradient): Shape => ({
  ty: 'gf',
  o: toConstantProperty(100),
  r: 1,
  g: { p: 3, k: toConstantProperty(k) },
  s: toPointField(s, false),
  e: toPointField(e, false),
  t,
  ...(h !== undefined && { h: toConstantProperty(h) }),
  ...(a !== undefined && { a: toConstantProperty(a) }),
  nm,
})

/** Creates the items of a template, with the drawings from `source` as their paths. */
export const createItems = (items: readonly Item[], context: DocumentContext, source: LayerSource): Shape[] =>
  items.map((item): Shape => {
    const nm = context.getName(item.ty)
    switch (item.ty) {
      case 'gr': {
        const end = item.it.at(-1)
        const ks = end?.ty === 'tr' ? end.ks : {}
        const getTransform = (frame: number) => multiplyMatrices(source.getTransform(frame), getMatrixAt(ks, frame))
        const it = createItems(item.it, context, { ...source, getTransform })
        if (item.more) it.push(...source.closingItems)
        return { ty: 'gr', it, ...(item.nm !== undefined && { nm: item.nm }) }
      }
      case 'sh':
        return createPathItem(item, context, source)
      case 'st':
        return createStrokeItem(item, nm)
      case 'fl':
        return createFillItem(item.c, item.o, nm)
      case 'gf':
        return createGradientItem(item)
      case 'tr':
        return { ty: 'tr', ...toTransformFields({ ...IDENTITY_TRANSFORM, ...item.ks }), nm }
      case 'tm':
        return { ty: 'tm', s: toPropertyField(item.s), e: toPropertyField(item.e), o: toConstantProperty(0), m: 1, nm }
      case 'mm':
        return { ty: 'mm', mm: 4, nm }
      case 'el':
        return { d: 1, ty: 'el', s: toConstantProperty(item.s), p: toConstantProperty(item.p), nm }
    }
  })
