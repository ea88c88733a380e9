import type { Item, Layer } from './templates.mjs'
import { parseOutline } from './outlines'

/**
 * Shapes in an order that the figure chooses, topmost first. `colour` is the index of a colour in the template, or
 * "line".
 */
export type ShapeMix = readonly (readonly [colour: number | 'line', drawing: string])[]

/** Creates the items of a layer for which the template defines only the colours and the numbers of shapes. */
export function createMixItems(
  { fills, n: [minCorners = 0, maxCorners = 0], strokes }: NonNullable<Layer['mix']>,
  mix: ShapeMix,
): Item[] {
  const countShapes = (colour: number | 'line') => mix.filter(([shapeColour]) => shapeColour === colour).length
  const requiredCounts = [
    ...fills.map(([, number], colour) => [colour, number] as const),
    ['line', strokes.count] as const,
  ]
  for (const [colour, number] of requiredCounts)
    if (countShapes(colour) !== number)
      throw new Error(`${number} shapes of colour ${colour}, not ${countShapes(colour)}`)
  return mix.map(([colour, drawing]) => {
    const isLine = colour === 'line'
    const n = parseOutline(drawing).v.length
    const [from, to] = isLine ? strokes.n : [minCorners, maxCorners]
    if (n < (from ?? 0) || n > (to ?? 0)) throw new Error(`${from} to ${to} corners, not ${n}: ${drawing}`)
    const paint: Item = isLine ? strokes.like : { ty: 'fl', c: fills[colour]?.[0] ?? [], o: 100 }
    return { ty: 'gr', nm: 'G', it: [{ ty: 'sh', n, closed: !isLine }, paint, { ty: 'tr', ks: {} }] }
  })
}
