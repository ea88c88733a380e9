import type { Motion } from '../lottie'
import type { Composition, Layer, Shapes } from './templates.mjs'
import type { DocumentContext, Pose } from './items'
import { createTemplateLayer, createFigureLayer, numberLayers, type LayerContent } from './layers'
import type { Drawing } from './outlines'
import { type FigurePart, toTransform } from './parts'

const CANVAS = 512

type LayerDrawings = {
  /** Drawings for the layers of the template, by layer number. */
  given?: Record<number, LayerContent | Drawing[]>
  /** Additional layers, which lie below those of the template, from bottom to top. */
  parts?: FigurePart[]
}

/** The drawings that complete a template. */
export type Figure = {
  pose?: Pose
  root?: LayerDrawings
  comp_0?: LayerDrawings
  comp_1?: LayerDrawings
  /** The motion of "comp_0" and the frame on which it starts, for templates without root layers. */
  stage?: Motion & { st?: number }
}

const getLayerNumbers = (parts: FigurePart[]): number[] => parts.flatMap((part) => [part.ind ?? [], getLayerNumbers(part.parts)].flat())

function createLayers(
  { layers, together = [] }: Composition,
  { given = {}, parts = [] }: LayerDrawings,
  pose: Pose,
  pen: DocumentContext,
  end: number,
) {
  const own = numberLayers(parts, new Set([...layers.map(({ ind }) => ind), ...getLayerNumbers(parts)]))
  const rigs = [...layers, ...own]
  const until = Math.max(end, ...layers.map(({ op = 0 }) => op))
  const sheetOf = ({ ind }: Layer): LayerContent => {
    const sheet = given[ind] ?? []
    return { pose, ...(Array.isArray(sheet) ? { paths: sheet } : sheet) }
  }
  return [
    ...layers.map((wanted) => createTemplateLayer(wanted, sheetOf(wanted), rigs, pen, until)),
    ...own.reverse().map((layer) => createFigureLayer(layer, pen, until, together)),
  ]
}

/** Creates an animation document from a template and the drawings of a figure. */
export function createDocumentFromTemplate(table: Shapes, { pose = 0, stage: { st = 0, ...moves } = {}, ...scenes }: Figure) {
  const { v, fr, op, nm, names = {}, root } = table
  const pen: DocumentContext = { getName: (kind) => names[kind] ?? nm, sharedOutlines: new Map() }
  const write = (name: 'root' | 'comp_0' | 'comp_1') =>
    createLayers(table[name] ?? { layers: [] }, scenes[name] ?? {}, pose, pen, op + 1)
  const assets = (['comp_0', 'comp_1'] as const).filter((id) => table[id]).map((id) => ({ id, layers: write(id) }))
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
    ks: toTransform(moves),
  }
  const layers = root ? write('root') : createLayers({ layers: [stage] }, scenes.root ?? {}, pose, pen, op + 1)
  return { v, fr, ip: 0, op, w: CANVAS, h: CANVAS, nm, assets, layers }
}
