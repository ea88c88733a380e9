import { inverse, type Matrix } from '../matrix'
import { type Item, shapesOf } from '../svgShapes'
import type { Path } from './given.mjs'
import { exact } from './properties'

type Pair = [x: number, y: number]
/** Corners, and the handles of the curves that come in and go out, away from their corner. */
export type Outline = { i: Pair[]; o: Pair[]; v: Pair[]; c: boolean }

/** A path of SVG; of one that changes, a path for each outline that its table tells apart. */
export type Drawing = string | readonly string[]

const ROUND = 0.552

function circle([x = 0, y = 0]: number[], radius: number): Outline {
  const around: Pair[] = [
    [0, -1],
    [1, 0],
    [0, 1],
    [-1, 0],
  ]
  const along = (direction: number) =>
    around.map(([a, b]): Pair => [exact(-b * direction * radius * ROUND), exact(a * direction * radius * ROUND)])
  const v = around.map(([a, b]): Pair => [exact(x + a * radius), exact(y + b * radius)])
  return { i: along(-1), o: along(1), v, c: true }
}

export const outlineOf = (path: Item) => (path as { ks: { k: Outline } }).ks.k

export function read(drawing: string): Outline {
  const [shape] = shapesOf(`<path d="${drawing}"/>`) as { it: Item[] }[]
  const [line, ...more] = (shape?.it ?? []).filter(({ ty }) => ty === 'sh').map(outlineOf)
  if (!line || more.length) throw new Error(`A path is one line: ${drawing}`)
  return line
}

/** `matrix` leads from the outline's own place to where it was drawn. */
function placed({ i, o, v, c }: Outline, matrix: Matrix): Outline {
  const [a, b, d, e, x, y] = inverse(matrix)
  const turn = ([across, down]: Pair): Pair => [exact(a * across + d * down), exact(b * across + e * down)]
  return {
    i: i.map(turn),
    o: o.map(turn),
    v: v.map(turn).map(([across, down]) => [exact(across + x), exact(down + y)]),
    c,
  }
}

const shifted = (outline: Outline, [right = 0, down = 0]: number[]): Outline => ({
  ...outline,
  v: outline.v.map(([x, y]) => [exact(x + right), exact(y + down)]),
})

function mirrored({ i, o, v, c }: Outline): Outline {
  const flip = (points: Pair[]) => points.map(([x, y]): Pair => [-x, y])
  return { i: flip(i), o: flip(o), v: flip(v), c }
}

/** The outlines that a table tells apart: equal letters are one, each "?" is one of its own. */
function drawn(path: Path, starts: number[], open: Drawing[], placeAt: (frame: number) => Matrix): Outline[] {
  const { circle: disc, moved, n, closed } = path
  if (disc) return disc.radii.map((radius) => circle(disc.at, radius))
  const next = open.shift()
  if (next === undefined) throw new Error('A path has no drawing')
  const drawings = [next].flat()
  const outlines = drawings.map((drawing, index) => placed(read(drawing), placeAt(starts[index] ?? 0)))
  if (moved && outlines[0]) outlines.push(shifted(outlines[0], moved))
  const describe = (corners: number, c: boolean) => `${corners} corners, ${c ? 'closed' : 'open'}`
  const wrong = outlines.find(({ v, c }) => v.length !== n || c !== closed)
  if (wrong) throw new Error(`${describe(n, closed)}, not ${describe(wrong.v.length, wrong.c)}`)
  if (outlines.length !== starts.length) throw new Error(`${starts.length} outlines, not ${outlines.length}`)
  return outlines
}

/**
 * What a path shows at each of its moments. It takes the next drawing, unless the table itself draws it.
 * `placeAt` tells where the path lies on the frame on which an outline is first reached.
 */
export function outlinesOf(
  path: Path,
  open: Drawing[],
  kept: Map<string, Outline[]>,
  placeAt: (frame: number) => Matrix,
) {
  const known = kept.get(path.same ?? path.mirrors ?? '')
  if (known) return path.mirrors ? known.map(mirrored) : known
  const letters = Array.from(path.outlines ?? 'A')
  const isNew = (letter: string, index: number) => letter === '?' || letters.indexOf(letter) === index
  const starts = letters.flatMap((letter, index) => (isNew(letter, index) ? (path.times?.[index] ?? 0) : []))
  const fresh = drawn(path, starts, open, placeAt)
  const outlines: Outline[] = []
  for (const [index, letter] of letters.entries()) {
    const outline = isNew(letter, index) ? fresh.shift() : outlines[letters.indexOf(letter)]
    if (outline) outlines.push(outline)
  }
  if (path.same) kept.set(path.same, outlines)
  return outlines
}
