import { invertMatrix, type Matrix } from '../matrix'
import { type Item, svgToShapes } from '../svgShapes'
import type { Path } from './templates.mjs'
import { roundToThousandths } from './properties'

type NumberPair = [x: number, y: number]
/**
 * A path in a Lottie document: `v` are the corners, `i` and `o` the curve handles before and after each corner
 * (relative to that corner). `c` closes the path.
 */
export type Outline = { i: NumberPair[]; o: NumberPair[]; v: NumberPair[]; c: boolean }

/**
 * The SVG path data of a path. An animated path needs a list, with one entry for each different outline in the
 * template.
 */
export type Drawing = string | readonly string[]

const CIRCLE_HANDLE = 0.552

function createCircleOutline([x = 0, y = 0]: number[], radius: number): Outline {
  const directions: NumberPair[] = [
    [0, -1],
    [1, 0],
    [0, 1],
    [-1, 0],
  ]
  const getHandles = (direction: number) =>
    directions.map(([a, b]): NumberPair => [
      roundToThousandths(-b * direction * radius * CIRCLE_HANDLE),
      roundToThousandths(a * direction * radius * CIRCLE_HANDLE),
    ])
  const v = directions.map(([a, b]): NumberPair => [
    roundToThousandths(x + a * radius),
    roundToThousandths(y + b * radius),
  ])
  return { i: getHandles(-1), o: getHandles(1), v, c: true }
}

export const getOutline = (path: Item) => (path as { ks: { k: Outline } }).ks.k

export function parseOutline(drawing: string): Outline {
  const [shape] = svgToShapes(`<path d="${drawing}"/>`) as { it: Item[] }[]
  const [line, ...more] = (shape?.it ?? []).filter(({ ty }) => ty === 'sh').map(getOutline)
  if (!line || more.length) throw new Error(`A path is one line: ${drawing}`)
  return line
}

/** Converts an outline from canvas to layer coordinates. `matrix` is the transform from the layer to the canvas. */
function toLayerCoordinates({ i, o, v, c }: Outline, matrix: Matrix): Outline {
  const [a, b, d, e, x, y] = invertMatrix(matrix)
  const transformVector = ([across, down]: NumberPair): NumberPair => [
    roundToThousandths(a * across + d * down),
    roundToThousandths(b * across + e * down),
  ]
  return {
    i: i.map(transformVector),
    o: o.map(transformVector),
    v: v.map(transformVector).map(([across, down]) => [roundToThousandths(across + x), roundToThousandths(down + y)]),
    c,
  }
}

const shiftOutline = (outline: Outline, [right = 0, down = 0]: number[]): Outline => ({
  ...outline,
  v: outline.v.map(([x, y]) => [roundToThousandths(x + right), roundToThousandths(y + down)]),
})

function mirrorOutline({ i, o, v, c }: Outline): Outline {
  const mirrorPoints = (points: NumberPair[]) => points.map(([x, y]): NumberPair => [-x, y])
  return { i: mirrorPoints(i), o: mirrorPoints(o), v: mirrorPoints(v), c }
}

/**
 * Returns the different outlines of a path. `startFrames` are the frames in which they first appear. In the template's
 * `outlines`, equal letters share one outline, and each "?" has its own.
 */
function createDistinctOutlines(
  path: Path,
  startFrames: number[],
  remainingDrawings: Drawing[],
  getTransform: (frame: number) => Matrix,
): Outline[] {
  const { circle: disc, moved, n, closed } = path
  if (disc) return disc.radii.map((radius) => createCircleOutline(disc.at, radius))
  const next = remainingDrawings.shift()
  if (next === undefined) throw new Error('A path has no drawing')
  const drawings = [next].flat()
  const outlines = drawings.map((drawing, index) =>
    toLayerCoordinates(parseOutline(drawing), getTransform(startFrames[index] ?? 0)),
  )
  if (moved && outlines[0]) outlines.push(shiftOutline(outlines[0], moved))
  const describeOutline = (cornerCount: number, isClosed: boolean) =>
    `${cornerCount} corners, ${isClosed ? 'closed' : 'open'}`
  const invalidOutline = outlines.find(({ v, c }) => v.length !== n || c !== closed)
  if (invalidOutline)
    throw new Error(`${describeOutline(n, closed)}, not ${describeOutline(invalidOutline.v.length, invalidOutline.c)}`)
  if (outlines.length !== startFrames.length) throw new Error(`${startFrames.length} outlines, not ${outlines.length}`)
  return outlines
}

/**
 * Returns the outline of a path at each of its keyframes. If the path needs a drawing of its own, removes the next one
 * from `remainingDrawings`. `getTransform` returns the path's transform in a frame.
 */
export function createKeyframeOutlines(
  path: Path,
  remainingDrawings: Drawing[],
  sharedOutlines: Map<string, Outline[]>,
  getTransform: (frame: number) => Matrix,
) {
  const sharedOutline = sharedOutlines.get(path.same ?? path.mirrors ?? '')
  if (sharedOutline) return path.mirrors ? sharedOutline.map(mirrorOutline) : sharedOutline
  const letters = Array.from(path.outlines ?? 'A')
  const isNew = (letter: string, index: number) => letter === '?' || letters.indexOf(letter) === index
  const startFrames = letters.flatMap((letter, index) => (isNew(letter, index) ? (path.times?.[index] ?? 0) : []))
  const distinctOutlines = createDistinctOutlines(path, startFrames, remainingDrawings, getTransform)
  const outlines: Outline[] = []
  for (const [index, letter] of letters.entries()) {
    const outline = isNew(letter, index) ? distinctOutlines.shift() : outlines[letters.indexOf(letter)]
    if (outline) outlines.push(outline)
  }
  if (path.same) sharedOutlines.set(path.same, outlines)
  return outlines
}
