import type { Motion } from '../lottie'
import type { Composition, Layer, Shapes } from './templates.mjs'
import type { DocumentContext, Pose } from './items'
import { createTemplateLayer, createFigureLayer, numberLayers, type LayerContent } from './layers'
import type { Drawing } from './outlines'
import { type FigurePart, toTransform } from './parts'

const CANVAS = 512

type LayerDrawings = {
  /** Drawings for the layers of the template, by layer number. */
  templateLayers?: Record<number, LayerContent | Drawing[]>
  /** Additional layers, which lie below those of the template, from bottom to top. */
  parts?: FigurePart[]
}

/** The drawings that complete a template, which defines the layers, colours and keyframes of an animation. */
export type Figure = {
  pose?: Pose
  root?: LayerDrawings
  comp_0?: LayerDrawings
  comp_1?: LayerDrawings
  /** For templates without root layers: how the composition "comp_0" moves, and the frame in which it starts. */
  stage?: Motion & { st?: number }
}

const getLayerNumbers = (parts: FigurePart[]): number[] =>
  parts.flatMap((part) => [part.ind ?? [], getLayerNumbers(part.parts)].flat())

function createLayers(
  { layers, together = [] }: Composition,
  { templateLayers = {}, parts = [] }: LayerDrawings,
  pose: Pose,
  context: DocumentContext,
  end: number,
) {
  const figureLayers = numberLayers(parts, new Set([...layers.map(({ ind }) => ind), ...getLayerNumbers(parts)]))
  const allLayers = [...layers, ...figureLayers]
  const lastFrame = Math.max(end, ...layers.map(({ op = 0 }) => op))
  const getContent = ({ ind }: Layer): LayerContent => {
    const content = templateLayers[ind] ?? []
    return { pose, ...(Array.isArray(content) ? { paths: content } : content) }
  }
  return [
    ...layers.map((layer) => createTemplateLayer(layer, getContent(layer), allLayers, context, lastFrame)),
    ...figureLayers.reverse().map((layer) => createFigureLayer(layer, context, lastFrame, together)),
  ]
}

/** Creates an animation document from a template and the drawings of a figure. */
export function createDocumentFromTemplate(
  template: Shapes,
  { pose = 0, stage: { st = 0, ...stageMotion } = {}, ...scenes }: Figure,
) {
  const { v, fr, op, nm, names = {}, root } = template
  const context: DocumentContext = { getName: (kind) => names[kind] ?? nm, sharedOutlines: new Map() }
  const createLayersOf = (name: 'root' | 'comp_0' | 'comp_1') =>
    createLayers(template[name] ?? { layers: [] }, scenes[name] ?? {}, pose, context, op + 1)
  const assets = (['comp_0', 'comp_1'] as const)
    .filter((id) => template[id])
    .map((id) => ({ id, layers: createLayersOf(id) }))
  const stage: Layer = {
    ty: 0,
    ind: 1,
    nm,
    refId: 'comp_0',
    w: CANVAS,
    h: CANVAS,
    ip: 0,
    op: op + 1,
    st,
    ks: toTransform(stageMotion),
  }
  const layers = root
    ? createLayersOf('root')
    : createLayers({ layers: [stage] }, scenes.root ?? {}, pose, context, op + 1)
  return { v, fr, ip: 0, op, w: CANVAS, h: CANVAS, nm, assets, layers }
}
