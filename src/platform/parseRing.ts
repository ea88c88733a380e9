import type { LottieDocument } from './lottie.types'

type Point = [x: number, y: number]
type Colour = number[] | { t: number; s: number[] }[]
/** A part of a Lottie shape: its path ("sh"), trim ("tm"), stroke ("st") or fill ("fl"). */
type ShapeItem =
  | { ty: 'sh'; ks: { k: { v: Point[] } } }
  | { ty: 'tm' }
  | { ty: 'st'; w: { k: number }; o: { k: number }; c: { k: Colour } }
  | { ty: 'fl'; c: { k: Colour } }
type ItemOfType<Name> = Extract<ShapeItem, { ty: Name }>

export type Stroke = { width: number; opacity: number; colours: { at: number; css: string }[] }
export type Ring = {
  /** Side length of the square in which the ring is drawn. */
  size: number
  radius: number
  /** The arcs that get shorter during the countdown. */
  arcs: Stroke[]
  /** The full circle behind the arcs, which stays visible. */
  track?: Stroke
  /** A dot at the moving end. */
  dot?: { radius: number; colour: string }
}

const toCssColour = ([red = 0, green = 0, blue = 0]: number[]) =>
  `rgb(${[red, green, blue].map((channel) => Math.round(channel * 255)).join(', ')})`

/** Returns the colours of a shape. `at` is when a colour starts, from 0 (start of the countdown) to 1 (end). */
function parseColours(colour: Colour, endFrame: number) {
  if (typeof colour[0] === 'number') return [{ at: 0, css: toCssColour(colour as number[]) }]
  const steps = (colour as { t: number; s: number[] }[]).map(({ t, s }) => ({ at: t / endFrame, css: toCssColour(s) }))
  return steps.filter(({ css }, index) => css !== steps[index - 1]?.css)
}

/** Calculates the radius of a circle from its path: the first point is at the top, the third at the bottom. */
const getRadius = ([top, , bottom]: Point[]) => (bottom![1] - top![1]) / 2

/**
 * Reads the ring of a countdown from its animation: the arcs that get shorter, the circle below them and an optional
 * dot.
 */
export function parseRing({ layers, w, op }: LottieDocument): Ring {
  const ring: Ring = { size: w, radius: 0, arcs: [] }
  const shapes = (layers as { shapes: { it: ShapeItem[] }[] }[]).flatMap((layer) => layer.shapes)
  for (const { it } of shapes) {
    const findItem = <Name extends ShapeItem['ty']>(kind: Name) =>
      it.find((item): item is ItemOfType<Name> => item.ty === kind)
    const radius = getRadius(findItem('sh')!.ks.k.v)
    const [stroke, fill] = [findItem('st'), findItem('fl')]
    if (fill) ring.dot = { radius, colour: parseColours(fill.c.k, op)[0]!.css }
    if (!stroke) continue
    ring.radius = radius
    const parsedStroke = { width: stroke.w.k, opacity: stroke.o.k / 100, colours: parseColours(stroke.c.k, op) }
    if (findItem('tm')) ring.arcs.push(parsedStroke)
    else ring.track = parsedStroke
  }
  return ring
}
