import type { LottieDocument } from './lottie.types'

type Point = [x: number, y: number]
type Colour = number[] | { t: number; s: number[] }[]
/** What a shape consists of: its path, what trims, draws or fills it. */
type Item =
  | { ty: 'sh'; ks: { k: { v: Point[] } } }
  | { ty: 'tm' }
  | { ty: 'st'; w: { k: number }; o: { k: number }; c: { k: Colour } }
  | { ty: 'fl'; c: { k: Colour } }
type Kind<Name> = Extract<Item, { ty: Name }>

export type Stroke = { width: number; opacity: number; colours: { at: number; css: string }[] }
export type Ring = {
  /** Length of the square that it is drawn in. */
  size: number
  radius: number
  /** What closes. */
  arcs: Stroke[]
  /** What stays below it. */
  groove?: Stroke
  /** A dot at the moving end. */
  light?: { radius: number; colour: string }
}

const cssOf = ([red = 0, green = 0, blue = 0]: number[]) =>
  `rgb(${[red, green, blue].map((share) => Math.round(share * 255)).join(', ')})`

/** The colours of a shape, and after which share of the time each of them comes. */
function coloursOf(colour: Colour, end: number) {
  if (typeof colour[0] === 'number') return [{ at: 0, css: cssOf(colour as number[]) }]
  const steps = (colour as { t: number; s: number[] }[]).map(({ t, s }) => ({ at: t / end, css: cssOf(s) }))
  return steps.filter(({ css }, place) => css !== steps[place - 1]?.css)
}

/** Paths begin at their top and pass the bottom halfway. */
const radiusOf = ([top, , bottom]: Point[]) => (bottom![1] - top![1]) / 2

/** Reads the figure of a countdown out of its animation: closing arcs, the groove below, perhaps a light at their end. */
export function ringOf({ layers, w, op }: LottieDocument): Ring {
  const ring: Ring = { size: w, radius: 0, arcs: [] }
  const shapes = (layers as { shapes: { it: Item[] }[] }[]).flatMap((layer) => layer.shapes)
  for (const { it } of shapes) {
    const find = <Name extends Item['ty']>(kind: Name) => it.find((item): item is Kind<Name> => item.ty === kind)
    const radius = radiusOf(find('sh')!.ks.k.v)
    const [stroke, fill] = [find('st'), find('fl')]
    if (fill) ring.light = { radius, colour: coloursOf(fill.c.k, op)[0]!.css }
    if (!stroke) continue
    ring.radius = radius
    const drawn = { width: stroke.w.k, opacity: stroke.o.k / 100, colours: coloursOf(stroke.c.k, op) }
    if (find('tm')) ring.arcs.push(drawn)
    else ring.groove = drawn
  }
  return ring
}
