import type { Motion } from '../lottie'
import type { Composition, Layer, Shapes } from './given.mjs'
import type { Pen, Pose } from './items'
import { givenLayer, ownLayer, ownLayers, type Sheet } from './layers'
import type { Drawing } from './outlines'
import { type Piece, transformOf } from './parts'

const CANVAS = 512

type Scene = {
  /** By the number of the given layer. */
  given?: Record<number, Sheet | Drawing[]>
  /** Layers of ours beneath them, from bottom to top. */
  parts?: Piece[]
}

/** The drawings of ours that make a figure of a table. */
export type Figure = {
  pose?: Pose
  root?: Scene
  comp_0?: Scene
  comp_1?: Scene
  /** Where the root's layers are ours: how it shows "comp_0", and from which frame on. */
  stage?: Motion & { st?: number }
}

const numbersOf = (parts: Piece[]): number[] => parts.flatMap((part) => [part.ind ?? [], numbersOf(part.parts)].flat())

function layersOf(
  { layers, together = [] }: Composition,
  { given = {}, parts = [] }: Scene,
  pose: Pose,
  pen: Pen,
  end: number,
) {
  const own = ownLayers(parts, new Set([...layers.map(({ ind }) => ind), ...numbersOf(parts)]))
  const rigs = [...layers, ...own]
  const until = Math.max(end, ...layers.map(({ op = 0 }) => op))
  const sheetOf = ({ ind }: Layer): Sheet => {
    const sheet = given[ind] ?? []
    return { pose, ...(Array.isArray(sheet) ? { paths: sheet } : sheet) }
  }
  return [
    ...layers.map((wanted) => givenLayer(wanted, sheetOf(wanted), rigs, pen, until)),
    ...own.reverse().map((layer) => ownLayer(layer, pen, until, together)),
  ]
}

/** Writes a table's document: every given layer, colour and moment, with the drawings of a figure. */
export function writeDocument(table: Shapes, { pose = 0, stage: { st = 0, ...moves } = {}, ...scenes }: Figure) {
  const { v, fr, op, nm, names = {}, root } = table
  const pen: Pen = { nameOf: (kind) => names[kind] ?? nm, kept: new Map() }
  const write = (name: 'root' | 'comp_0' | 'comp_1') =>
    layersOf(table[name] ?? { layers: [] }, scenes[name] ?? {}, pose, pen, op + 1)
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
    ks: transformOf(moves),
  }
  const layers = root ? write('root') : layersOf({ layers: [stage] }, scenes.root ?? {}, pose, pen, op + 1)
  return { v, fr, ip: 0, op, w: CANVAS, h: CANVAS, nm, assets, layers }
}
