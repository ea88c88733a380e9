import { type Matrix, UNMOVED, within } from '../matrix'
import { type Item as Shape, still } from '../svgShapes'
import type { Gradient, Item, Path, Stroke } from './given.mjs'
import { type Drawing, type Outline, outlinesOf } from './outlines'
import { matrixAt, written, writtenPath, writtenPoint, writtenTransform } from './properties'

/** What the items of one document share while they are written. */
export type Pen = {
  /** What items of a kind are called, where their table does not name them. */
  nameOf: (kind: string) => string
  /** Drawings that a later path repeats. */
  kept: Map<string, Outline[]>
}

/**
 * How the drawings of a layer lie on the canvas: as on one frame; "each" outline as on the frame on which it is reached;
 * "apart": not there at all, but each path about the origin of its own group.
 */
export type Pose = number | 'each' | 'apart'

/** The drawings of one layer. */
type Source = {
  /** In the order of its paths; those that are drawn are taken away. */
  open: Drawing[]
  /** Where the points at hand lie on the canvas on a frame. */
  placeAt: (frame: number) => Matrix
  pose: Pose
  /** Ends the group that is left open for shapes of ours. */
  ending: Shape[]
}

const REST = { p: [0, 0], a: [0, 0], s: [100, 100], r: 0, o: 100, sk: 0, sa: 0 }

function path(wanted: Path, pen: Pen, { open, placeAt, pose }: Source): Shape {
  const placeOf = pose === 'apart' ? () => UNMOVED : (frame: number) => placeAt(pose === 'each' ? frame : pose)
  const outlines = outlinesOf(wanted, open, pen.kept, placeOf)
  const { times, eases = [] } = wanted
  const ks = times ? writtenPath(times, outlines, eases) : still(outlines[0])
  return { ind: 0, ty: 'sh', ks, nm: pen.nameOf('sh') }
}

const stroke = ({ c, o, w, lc, lj, ml }: Stroke, nm: string): Shape => ({
  ty: 'st',
  c: still([...c, 1]),
  o: still(o),
  w: written(w),
  lc,
  lj,
  ...(ml !== undefined && { ml }),
  nm,
})

const fill = (c: number[], o: number, nm: string): Shape => ({ ty: 'fl', c: still([...c, 1]), o: still(o), r: 1, nm })

const gradient = ({ nm, t, s, e, k, h, a }: Gradient): Shape => ({
  ty: 'gf',
  o: still(100),
  r: 1,
  g: { p: 3, k: still(k) },
  s: writtenPoint(s, false),
  e: writtenPoint(e, false),
  t,
  ...(h !== undefined && { h: still(h) }),
  ...(a !== undefined && { a: still(a) }),
  nm,
})

/** Writes a table's items, with the drawings of `source` for their paths. */
export const itemsOf = (items: readonly Item[], pen: Pen, source: Source): Shape[] =>
  items.map((item): Shape => {
    const nm = pen.nameOf(item.ty)
    switch (item.ty) {
      case 'gr': {
        const end = item.it.at(-1)
        const ks = end?.ty === 'tr' ? end.ks : {}
        const placeAt = (frame: number) => within(source.placeAt(frame), matrixAt(ks, frame))
        const it = itemsOf(item.it, pen, { ...source, placeAt })
        if (item.more) it.push(...source.ending)
        return { ty: 'gr', it, ...(item.nm !== undefined && { nm: item.nm }) }
      }
      case 'sh':
        return path(item, pen, source)
      case 'st':
        return stroke(item, nm)
      case 'fl':
        return fill(item.c, item.o, nm)
      case 'gf':
        return gradient(item)
      case 'tr':
        return { ty: 'tr', ...writtenTransform({ ...REST, ...item.ks }), nm }
      case 'tm':
        return { ty: 'tm', s: written(item.s), e: written(item.e), o: still(0), m: 1, nm }
      case 'mm':
        return { ty: 'mm', mm: 4, nm }
      case 'el':
        return { d: 1, ty: 'el', s: still(item.s), p: still(item.p), nm }
    }
  })
