import type { Motion } from '../lottie'
import { type Matrix, UNMOVED, within } from '../matrix'
import { type Item as Shape, shapesOf } from '../svgShapes'
import type { Item, Layer, Transform } from './given.mjs'
import { itemsOf, type Pen, type Pose } from './items'
import { itemsOfMix, type Mix } from './mix'
import type { Drawing } from './outlines'
import { named, type Piece, transformOf } from './parts'
import { matrixAt, writtenTransform } from './properties'

/** What we draw into a given layer. */
export type Sheet = {
  /** Its paths in the order of its table, as they lie on the canvas; those that the table draws itself are left out. */
  paths?: Drawing[]
  mix?: Mix
  /** If not the figure's. */
  pose?: Pose
  /** Each path was drawn about the origin of its own group instead. */
  isApart?: boolean
  /** Shapes of ours beneath the given ones, and how the group that holds them all moves. */
  more?: string | Shape[]
  moves?: Motion
}

/** A layer as the others see it that hang on it. */
type Rig = { ind: number; parent?: number; ks: Transform }

/** Where the points of a layer lie on the canvas. */
function placeOf({ ks, parent }: Rig, rigs: Rig[], frame: number): Matrix {
  const own = matrixAt(ks, frame)
  if (parent === undefined) return own
  const holder = rigs.find(({ ind }) => ind === parent)
  if (!holder) throw new Error(`Nothing carries the layers that hang on ${parent}`)
  return within(placeOf(holder, rigs, frame), own)
}

const shapesFrom = (drawing: string | Shape[], pen: Pen) =>
  named(typeof drawing === 'string' ? shapesOf(drawing) : drawing, pen)

/** A group that stays as it is drawn. */
export const GROUP = { p: [0, 0], a: [0, 0], s: [100, 100], r: 0, o: 100, sk: 0, sa: 0 }

function shapesOfLayer(wanted: Layer, sheet: Sheet, rigs: Rig[], pen: Pen) {
  const { paths = [], mix = [], pose = 0, more = '', moves = {} } = sheet
  const items = wanted.mix ? itemsOfMix(wanted.mix, mix) : (wanted.shapes ?? [])
  const ours = shapesFrom(more, pen)
  const end = { ty: 'tr', ...writtenTransform({ ...GROUP, ...transformOf(moves, 2) }), nm: pen.nameOf('tr') }
  const open = [...paths, ...mix.map(([, drawing]) => drawing)]
  const placeAt = (frame: number) => placeOf(wanted, rigs, frame)
  const drawn = itemsOf(items, pen, { open, placeAt, pose, ending: [...ours, end] })
  if (open.length) throw new Error(`${open.length} drawings too many`)
  return items.some((item) => item.ty === 'gr' && item.more) ? drawn : [...drawn, ...ours]
}

/** `until`: the end of the layers that their table leaves open. */
export function givenLayer(wanted: Layer, sheet: Sheet, rigs: Rig[], pen: Pen, until: number): Shape {
  const { ty, ind, nm, parent, td, tt, refId, ks, w, h, ip = 0, op = until, st = 0 } = wanted
  try {
    return {
      ind,
      ty,
      nm,
      ...(parent !== undefined && { parent }),
      ...(td && { td }),
      ...(tt && { tt }),
      ...(refId && { refId }),
      sr: 1,
      ks: writtenTransform(ks),
      ao: 0,
      ...(ty === 0 && { w, h }),
      ...(ty === 4 && { shapes: shapesOfLayer(wanted, sheet, rigs, pen) }),
      ip,
      op,
      st,
    }
  } catch (error) {
    throw new Error(`Layer ${ind} "${nm}": ${error instanceof Error ? error.message : String(error)}`, { cause: error })
  }
}

type OwnLayer = Rig & { piece: Piece }

/** Parts of ours with their numbers, from the bottom to the top; what hangs on a part lies above it. */
export function ownLayers(parts: Piece[], taken: Set<number>, parent?: number): OwnLayer[] {
  return parts.flatMap((piece) => {
    let ind = piece.ind ?? 1
    while (piece.ind === undefined && taken.has(ind)) ind++
    taken.add(ind)
    const layer = { ind, ...(parent !== undefined && { parent }), ks: transformOf(piece.motion), piece }
    return [layer, ...ownLayers(piece.parts, taken, ind)]
  })
}

/** `together`: the given groups for the part that draws them. */
export function ownLayer({ ind, parent, ks, piece }: OwnLayer, pen: Pen, until: number, together: Item[]): Shape {
  const [ip, op] = piece.motion.during ?? [0, until]
  const shapes = piece.together
    ? itemsOf(together, pen, { open: [...piece.together], placeAt: () => UNMOVED, pose: 0, ending: [] })
    : shapesFrom(piece.drawing, pen)
  return {
    ind,
    ty: 4,
    nm: pen.nameOf('layer'),
    ...(parent !== undefined && { parent }),
    sr: 1,
    ks: writtenTransform(ks),
    ao: 0,
    shapes,
    ip,
    op,
    st: 0,
  }
}
