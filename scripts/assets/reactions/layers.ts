import type { Motion } from '../lottie'
import { type Matrix, IDENTITY, multiplyMatrices } from '../matrix'
import { type Item as Shape, svgToShapes } from '../svgShapes'
import type { Item, Layer, Transform } from './templates.mjs'
import { createItems, type DocumentContext, type Pose } from './items'
import { createMixItems, type ShapeMix } from './shapeMix'
import type { Drawing } from './outlines'
import { addNames, type FigurePart, toTransform } from './parts'
import { getMatrixAt, toTransformFields } from './properties'

/** What a figure draws in one layer of a template. */
export type LayerContent = {
  /** Drawings for the layer's paths, in the template's order. Paths that the template draws itself are skipped. */
  paths?: Drawing[]
  mix?: ShapeMix
  /** Replaces the figure's pose for this layer. */
  pose?: Pose
  isApart?: boolean
  /** Additional shapes, which lie below those of the template. */
  more?: string | Shape[]
  /** The motion of the group that contains all shapes of the layer. */
  moves?: Motion
}

/** The fields of a layer that determine where its child layers are. */
type LayerPosition = { ind: number; parent?: number; ks: Transform }

/** Returns the transform from a layer to the canvas on a frame. */
function getCanvasTransform({ ks, parent }: LayerPosition, rigs: LayerPosition[], frame: number): Matrix {
  const own = getMatrixAt(ks, frame)
  if (parent === undefined) return own
  const holder = rigs.find(({ ind }) => ind === parent)
  if (!holder) throw new Error(`There is no parent layer with the number ${parent}`)
  return multiplyMatrices(getCanvasTransform(holder, rigs, frame), own)
}

const toNamedShapes = (drawing: string | Shape[], pen: DocumentContext) =>
  addNames(typeof drawing === 'string' ? svgToShapes(drawing) : drawing, pen)

/** The transform of a group that doesn't move. */
export const STILL_GROUP = { p: [0, 0], a: [0, 0], s: [100, 100], r: 0, o: 100, sk: 0, sa: 0 }

function createLayerShapes(wanted: Layer, sheet: LayerContent, rigs: LayerPosition[], pen: DocumentContext) {
  const { paths = [], mix = [], pose = 0, more = '', moves = {} } = sheet
  const items = wanted.mix ? createMixItems(wanted.mix, mix) : (wanted.shapes ?? [])
  const ours = toNamedShapes(more, pen)
  const end = { ty: 'tr', ...toTransformFields({ ...STILL_GROUP, ...toTransform(moves, 2) }), nm: pen.getName('tr') }
  const open = [...paths, ...mix.map(([, drawing]) => drawing)]
  const placeAt = (frame: number) => getCanvasTransform(wanted, rigs, frame)
  const drawn = createItems(items, pen, { open, getTransform: placeAt, pose, ending: [...ours, end] })
  if (open.length) throw new Error(`${open.length} drawings too many`)
  return items.some((item) => item.ty === 'gr' && item.more) ? drawn : [...drawn, ...ours]
}

/** Creates a layer of the template. `until` is the layer's last frame, unless the template sets one. */
export function createTemplateLayer(wanted: Layer, sheet: LayerContent, rigs: LayerPosition[], pen: DocumentContext, until: number): Shape {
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
      ks: toTransformFields(ks),
      ao: 0,
      ...(ty === 0 && { w, h }),
      ...(ty === 4 && { shapes: createLayerShapes(wanted, sheet, rigs, pen) }),
      ip,
      op,
      st,
    }
  } catch (error) {
    throw new Error(`Layer ${ind} "${nm}": ${error instanceof Error ? error.message : String(error)}`, { cause: error })
  }
}

type FigureLayer = LayerPosition & { piece: FigurePart }

/** Numbers the layers that a figure adds to the template, from bottom to top. Children lie above their parent. */
export function numberLayers(parts: FigurePart[], taken: Set<number>, parent?: number): FigureLayer[] {
  return parts.flatMap((piece) => {
    let ind = piece.ind ?? 1
    while (piece.ind === undefined && taken.has(ind)) ind++
    taken.add(ind)
    const layer = { ind, ...(parent !== undefined && { parent }), ks: toTransform(piece.motion), piece }
    return [layer, ...numberLayers(piece.parts, taken, ind)]
  })
}

/**
 * Creates a layer that a figure adds to the template. `together` contains the template's groups that such a layer can
 * draw.
 */
export function createFigureLayer({ ind, parent, ks, piece }: FigureLayer, pen: DocumentContext, until: number, together: Item[]): Shape {
  const [ip, op] = piece.motion.during ?? [0, until]
  const shapes = piece.together
    ? createItems(together, pen, { open: [...piece.together], getTransform: () => IDENTITY, pose: 0, ending: [] })
    : toNamedShapes(piece.drawing, pen)
  return {
    ind,
    ty: 4,
    nm: pen.getName('layer'),
    ...(parent !== undefined && { parent }),
    sr: 1,
    ks: toTransformFields(ks),
    ao: 0,
    shapes,
    ip,
    op,
    st: 0,
  }
}
