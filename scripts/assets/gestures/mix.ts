import type { Item, Layer } from './given.mjs'
import { read } from './outlines'

/** Shapes in an order of ours, the topmost first: the number of a colour of the table, or "line", and the path. */
export type Mix = readonly (readonly [colour: number | 'line', drawing: string])[]

/** The items of a layer of which its table gives colours and counts only. */
export function itemsOfMix({ fills, n: [least = 0, most = 0], strokes }: NonNullable<Layer['mix']>, mix: Mix): Item[] {
  const count = (colour: number | 'line') => mix.filter(([one]) => one === colour).length
  const wanted = [...fills.map(([, number], colour) => [colour, number] as const), ['line', strokes.count] as const]
  for (const [colour, number] of wanted)
    if (count(colour) !== number) throw new Error(`${number} shapes of colour ${colour}, not ${count(colour)}`)
  return mix.map(([colour, drawing]) => {
    const isLine = colour === 'line'
    const n = read(drawing).v.length
    const [from, to] = isLine ? strokes.n : [least, most]
    if (n < (from ?? 0) || n > (to ?? 0)) throw new Error(`${from} to ${to} corners, not ${n}: ${drawing}`)
    const paint: Item = isLine ? strokes.like : { ty: 'fl', c: fills[colour]?.[0] ?? [], o: 100 }
    return { ty: 'gr', nm: 'G', it: [{ ty: 'sh', n, closed: !isLine }, paint, { ty: 'tr', ks: {} }] }
  })
}
