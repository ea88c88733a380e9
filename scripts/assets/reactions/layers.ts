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
  /** Overrides the figure's `pose` for this layer. */
  pose?: Pose
  /** Additional shapes, which lie below those of the template. */
  additionalShapes?: string | Shape[]
  /** The motion of the group that contains all shapes of the layer. */
  groupMotion?: Motion
}

/** The fields of a layer that determine where its child layers are. */
type LayerPosition = { ind: number; parent?: number; ks: Transform }

/** Returns the transform from a layer to the canvas in the given frame. */
function getCanvasTransform({ ks, parent }: LayerPosition, allLayers: LayerPosition[], frame: number): Matrix {
  const matrix = getMatrixAt(ks, frame)
  if (parent === undefined) return matrix
  const parentLayer = allLayers.find(({ ind }) => ind === parent)
  if (!parentLayer) throw new Error(`There is no parent layer with the number ${parent}`)
  return multiplyMatrices(getCanvasTransform(parentLayer, allLayers, frame), matrix)
}

const toNamedShapes = (drawing: string | Shape[], context: DocumentContext) =>
  addNames(typeof drawing === 'string' ? svgToShapes(drawing) : drawing, context)

/** The transform of a group that doesn't move. */
export const STILL_GROUP = { p: [0, 0], a: [0, 0], s: [100, 100], r: 0, o: 100, sk: 0, sa: 0 }

function createLayerShapes(layer: Layer, content: LayerContent, allLayers: LayerPosition[], context: DocumentContext) {
  const { paths = [], mix = [], pose = 0, additionalShapes = '', groupMotion = {} } = content
  const items = layer.mix ? createMixItems(layer.mix, mix) : (layer.shapes ?? [])
  const extraShapes = toNamedShapes(additionalShapes, context)
  const end = {
    ty: 'tr',
    ...toTransformFields({ ...STILL_GROUP, ...toTransform(groupMotion, 2) }),
    nm: context.getName('tr'),
  }
  const remainingDrawings = [...paths, ...mix.map(([, drawing]) => drawing)]
  const getTransform = (frame: number) => getCanvasTransform(layer, allLayers, frame)
  const templateShapes = createItems(items, context, {
    remainingDrawings,
    getTransform,
    pose,
    closingItems: [...extraShapes, end],
  })
  if (remainingDrawings.length) throw new Error(`${remainingDrawings.length} drawings too many`)
  return items.some((item) => item.ty === 'gr' && item.more) ? templateShapes : [...templateShapes, ...extraShapes]
}

/** Creates a layer of the template. `lastFrame` is used if the template doesn't set the layer's end. */
export function createTemplateLayer(
  layer: Layer,
  content: LayerContent,
  allLayers: LayerPosition[],
  context: DocumentContext,
  lastFrame: number,
): Shape {
  const { ty, ind, nm, parent, td, tt, refId, ks, w, h, ip = 0, op = lastFrame, st = 0 } = layer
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
      ...(ty === 4 && { shapes: createLayerShapes(layer, content, allLayers, context) }),
      ip,
      op,
      st,
    }
  } catch (error) {
    throw new Error(`Layer ${ind} "${nm}": ${error instanceof Error ? error.message : String(error)}`, { cause: error })
  }
}

type FigureLayer = LayerPosition & { part: FigurePart }

/** Numbers the layers that a figure adds to the template, from bottom to top. Children lie above their parent. */
export function numberLayers(parts: FigurePart[], usedNumbers: Set<number>, parent?: number): FigureLayer[] {
  return parts.flatMap((part) => {
    let ind = part.ind ?? 1
    while (part.ind === undefined && usedNumbers.has(ind)) ind++
    usedNumbers.add(ind)
    const layer = { ind, ...(parent !== undefined && { parent }), ks: toTransform(part.motion), part }
    return [layer, ...numberLayers(part.parts, usedNumbers, ind)]
  })
}

/**
 * Creates a layer that a figure adds to the template. `templateGroups` are the groups that `createTemplateGroups`
 * draws.
 */
export function createFigureLayer(
  { ind, parent, ks, part }: FigureLayer,
  context: DocumentContext,
  lastFrame: number,
  templateGroups: Item[],
): Shape {
  const [ip, op] = part.motion.during ?? [0, lastFrame]
  const shapes = part.groupPaths
    ? createItems(templateGroups, context, {
        remainingDrawings: [...part.groupPaths],
        getTransform: () => IDENTITY,
        pose: 0,
        closingItems: [],
      })
    : toNamedShapes(part.drawing, context)
  return {
    ind,
    ty: 4,
    nm: context.getName('layer'),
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
