/*
 * Reads simple SVG markup with regular expressions and turns each drawn element into a group of
 * path, stroke and fill items in the Lottie format. svgToShapes collects the gradients first, then
 * walks the tags with a stack of group matrices. Elements become subpaths of corners with absolute
 * handles, and their points are transformed before toPathItem makes the handles relative. The
 * transforms are therefore already part of the coordinates, and the resulting groups carry an
 * identity transform. Unknown elements, transforms, path commands and colours throw instead of
 * being skipped.
 */
import { type Matrix, IDENTITY, multiplyMatrices } from './matrix'

/** Converts SVG drawings to shapes for animations, so that a drawing looks the same in an image and in an animation. */

export type Point = readonly [x: number, y: number]
export type Item = Record<string, unknown>

export const roundToHundredths = (value: number) => Math.round(value * 100) / 100
/**
 * Wraps a value as a Lottie property that isn't animated, which is what `a: 0` says.
 */
export const toConstantProperty = (k: unknown) => ({ a: 0, k })

/** Parses a transform such as "translate(..) rotate(..) scale(..)". */
function parseTransform(transform = '') {
  let matrix = IDENTITY
  // Each transform is multiplied on the right, so the last one in the list acts on a point first:
  // "translate(200 0) scale(-2 2)" scales x = 10 to -20 and then moves it to 180.
  for (const [, kind, list = ''] of transform.matchAll(/(\w+)\(([^)]*)\)/g)) {
    // `second` has no default, because its absence has a meaning: "scale(2)" scales both axes by
    // 2, and a rotation without it turns around the origin instead of a given centre.
    const [first = 0, second, third = 0] = list.split(/[ ,]+/).map(Number)
    const angle = (first * Math.PI) / 180
    const turn: Matrix = [Math.cos(angle), Math.sin(angle), -Math.sin(angle), Math.cos(angle), 0, 0]
    if (kind === 'translate') matrix = multiplyMatrices(matrix, [1, 0, 0, 1, first, second ?? 0])
    else if (kind === 'scale') matrix = multiplyMatrices(matrix, [first, 0, 0, second ?? first, 0, 0])
    else if (kind === 'rotate' && second === undefined) matrix = multiplyMatrices(matrix, turn)
    else if (kind === 'rotate')
      matrix = multiplyMatrices(multiplyMatrices(multiplyMatrices(matrix, [1, 0, 0, 1, second ?? 0, third]), turn), [
        1,
        0,
        0,
        1,
        -(second ?? 0),
        -third,
      ])
    else throw new Error(`Animations do not support "${kind}"`)
  }
  return matrix
}

/** A corner, with the handles of the curves before and after the corner. */
type Corner = { at: Point; in: Point; out: Point }
/**
 * Handles are absolute points here, like `at`, so that a matrix can be applied to all three alike.
 * On a straight side the handle equals its corner.
 */
type Subpath = { corners: Corner[]; closed: boolean }

/**
 * Turns path data into subpaths in which every segment is a cubic curve. Only the absolute
 * commands in `steps` work; a lowercase letter throws, and so does the "e" of a number such as
 * 1e-5.
 */
function parsePath(path: string): Subpath[] {
  const lines: Subpath[] = []
  let line: Subpath = { corners: [], closed: false }
  let here: Point = [0, 0]
  // The second handle of the latest curve, which S mirrors around the current point. After L, H or
  // V it equals the end point, so a following S starts without a bend.
  let handle: Point = here
  const addCurve = (firstHandle: Point, secondHandle: Point, end: Point) => {
    const from = line.corners.at(-1)
    // A corner gets its outgoing handle only when the next curve is known. This must happen before
    // the push, or the handle would end up on the new corner.
    if (from) from.out = firstHandle
    line.corners.push({ at: end, in: secondHandle, out: end })
    handle = secondHandle
    here = end
  }
  for (const [, command = '', list = ''] of path.matchAll(/([a-zA-Z])([^a-zA-Z]*)/g)) {
    // A minus sign or a second decimal point also starts a new number, so "10-5" gives 10 and -5,
    // and "1.5.5" gives 1.5 and 0.5.
    const numbers = (list.match(/-?\d*\.?\d+/g) ?? []).map(Number)
    // How many numbers one segment takes. Z takes none, but needs a value other than 0 to pass the
    // check below; its loop doesn't run because its list is empty.
    const steps = { M: 2, L: 2, H: 1, V: 1, C: 6, S: 4, Q: 4, Z: 1 }[command]
    if (!steps) throw new Error(`Animations do not support "${command}" in a path`)
    if (command === 'Z') {
      line.closed = true
      const [first, last] = [line.corners[0], line.corners.at(-1)]
      // Remove a last corner that repeats the first one. The animation player closes the path itself, so the extra
      // corner would leave a kink.
      if (first && last && first !== last && first.at[0] === last.at[0] && first.at[1] === last.at[1]) {
        // The removed corner holds the incoming handle of the closing curve, so the first corner
        // takes it over. In "M1 1H5V5L1 1Z", four corners become three.
        first.in = last.in
        line.corners.pop()
      }
      if (first) here = first.at
    }
    // A command letter may be followed by several segments: "L1 1 2 2" draws two lines, and extra
    // pairs after M are drawn as lines too.
    for (let next = 0; next < numbers.length; next += steps) {
      // For Q, `a` and `b` are the single control point, and the cubic handles lie two thirds of
      // the way to it from each end. From (0, 0) with control (3, 0) and end (3, 3), they are (2,
      // 0) and (3, 1).
      const [a = 0, b = 0, c = 0, d = 0, e = 0, f = 0] = numbers.slice(next, next + steps)
      const [x, y] = here
      if (command === 'M' && next === 0) {
        line = { corners: [{ at: [a, b], in: [a, b], out: [a, b] }], closed: false }
        lines.push(line)
        here = [a, b]
      } else if (command === 'M' || command === 'L') addCurve(here, [a, b], [a, b])
      else if (command === 'H') addCurve(here, [a, y], [a, y])
      else if (command === 'V') addCurve(here, [x, a], [x, a])
      else if (command === 'C') addCurve([a, b], [c, d], [e, f])
      else if (command === 'S') addCurve([2 * x - handle[0], 2 * y - handle[1]], [a, b], [c, d])
      else
        addCurve([x + ((a - x) * 2) / 3, y + ((b - y) * 2) / 3], [c + ((a - c) * 2) / 3, d + ((b - d) * 2) / 3], [c, d])
    }
  }
  return lines
}

/**
 * The handle length, as a share of the radius, with which a cubic curve closely follows a quarter
 * of a circle: 55.23 for a radius of 100.
 */
const CIRCLE_HANDLE = 0.5523

/**
 * The order top, right, bottom, left matters, because a trim that cuts the path measures from its
 * first corner and in its direction.
 */
function createOvalSubpath(x: number, y: number, rx: number, ry: number): Subpath {
  const [h, v] = [rx * CIRCLE_HANDLE, ry * CIRCLE_HANDLE]
  const corners: Corner[] = [
    { at: [x, y - ry], in: [x - h, y - ry], out: [x + h, y - ry] },
    { at: [x + rx, y], in: [x + rx, y - v], out: [x + rx, y + v] },
    { at: [x, y + ry], in: [x + h, y + ry], out: [x - h, y + ry] },
    { at: [x - rx, y], in: [x - rx, y + v], out: [x - rx, y - v] },
  ]
  return { corners, closed: true }
}

function createRectSubpaths(x: number, y: number, width: number, height: number, radius: number) {
  const [right, bottom] = [x + width, y + height]
  // The radius can't exceed half of the shorter side, or opposite corners would overlap: 20 on a
  // 92 by 30 rectangle becomes 15. With a radius of 0, the corner curves shrink to points.
  const r = Math.min(radius, width / 2, height / 2)
  return parsePath(
    `M${x + r} ${y}H${right - r}Q${right} ${y} ${right} ${y + r}V${bottom - r}Q${right} ${bottom} ${right - r} ${bottom}` +
      `H${x + r}Q${x} ${bottom} ${x} ${bottom - r}V${y + r}Q${x} ${y} ${x + r} ${y}Z`,
  )
}

/**
 * The matrix has the order of SVG's matrix(): [-2, 0, 0, 2, 200, 0] maps (10, 20) to (180, 40).
 */
const transformPoint = ([a, b, c, d, e, f]: Matrix, [x, y]: Point): Point => [a * x + c * y + e, b * x + d * y + f]

/**
 * Lottie wants the handles `i` and `o` as offsets from their corner, but the corners `v` as
 * positions. The three lists must have the same length and order.
 */
const toPathItem = ({ corners, closed }: Subpath) => ({
  ty: 'sh',
  ks: toConstantProperty({
    i: corners.map(({ at, in: [x, y] }) => [roundToHundredths(x - at[0]), roundToHundredths(y - at[1])]),
    o: corners.map(({ at, out: [x, y] }) => [roundToHundredths(x - at[0]), roundToHundredths(y - at[1])]),
    v: corners.map(({ at: [x, y] }) => [roundToHundredths(x), roundToHundredths(y)]),
    c: closed,
  }),
})

/** Returns an ellipse whose path starts at the top and runs clockwise. */
export const createOval = (x: number, y: number, rx: number, ry: number) => toPathItem(createOvalSubpath(x, y, rx, ry))

/**
 * Accepts three or six hex digits and returns red, green and blue from 0 to 1: "#FFC857" gives 1,
 * 0.784 and 0.341. The message quotes the input, so it also names a gradient that wasn't found.
 */
export const parseColour = (hex: string) => {
  if (!/^#([\da-f]{3}){1,2}$/i.test(hex)) throw new Error(`Animations do not support the colour "${hex}"`)
  const full = hex.length === 4 ? hex.replace(/[^#]/g, '$&$&') : hex
  return [1, 3, 5].map((at) => Math.round((parseInt(full.slice(at, at + 2), 16) / 255) * 1000) / 1000)
}

type Gradient = {
  kind: string
  attributes: Record<string, string>
  stops: { offset: number; hex: string; opacity: number }[]
}

const parseAttributes = (text: string) =>
  Object.fromEntries([...text.matchAll(/([\w-]+)="([^"]*)"/g)].map(([, name = '', value = '']) => [name, value]))

/**
 * Indexes the gradients by id. The dot in the pattern doesn't match line breaks, so each gradient
 * must stand on one line, with self-closing stops.
 */
function parseGradients(svg: string) {
  const found = svg.matchAll(/<(linear|radial)Gradient ([^>]*)>(.*?)<\/\w+Gradient>/g)
  const gradients = [...found].map(([, kind = '', attributes = '', content = '']): [string, Gradient] => {
    const stops = [...content.matchAll(/<stop ([^>]*)\/>/g)].map(([, stop = '']) => {
      const { offset, 'stop-color': hex = '', 'stop-opacity': opacity } = parseAttributes(stop)
      return { offset: Number(offset), hex, opacity: Number(opacity ?? 1) }
    })
    return [parseAttributes(attributes).id ?? '', { kind, attributes: parseAttributes(attributes), stops }]
  })
  return new Map(gradients)
}

function toGradientItem({ kind, attributes, stops }: Gradient, lines: Subpath[], opacity: number) {
  const colours = stops.flatMap(({ offset, hex }) => [offset, ...parseColour(hex)])
  // Lottie expects the opacities as [offset, opacity] pairs after all the colours. Two stops give
  // 8 numbers, and 4 more if either is translucent; `p` below tells the player where the colours
  // end.
  const alphas = stops.some((stop) => stop.opacity < 1) ? stops.flatMap((stop) => [stop.offset, stop.opacity]) : []
  // The box is measured from the corners alone, after the transform. Curves that bulge past their
  // corners don't widen it.
  const points = lines.flatMap(({ corners }) => corners.map(({ at }) => at))
  const getRange = (side: 0 | 1) => [
    Math.min(...points.map((at) => at[side])),
    Math.max(...points.map((at) => at[side])),
  ]
  const [[left = 0, right = 0], [top = 0, bottom = 0]] = [getRange(0), getRange(1)]
  // Linear coordinates are shares of the box: x2="1" on a shape from 30 to 291 gives 291. A
  // missing attribute counts as 0, so a horizontal gradient has to state x2.
  const getCoordinate = (name: string, from: number, to: number) =>
    roundToHundredths(from + (to - from) * Number(attributes[name] ?? 0))
  // A radial gradient is centred where gradientTransform moves the origin; `cx` and `cy` aren't
  // read. The end point lies `r` to the right of the centre.
  const centre = transformPoint(parseTransform(attributes.gradientTransform), [0, 0])
  const [from, to] =
    kind === 'linear'
      ? [
          [getCoordinate('x1', left, right), getCoordinate('y1', top, bottom)],
          [getCoordinate('x2', left, right), getCoordinate('y2', top, bottom)],
        ]
      : [centre, [centre[0] + Number(attributes.r), centre[1]]]
  const g = { p: stops.length, k: toConstantProperty([...colours, ...alphas]) }
  return {
    ty: 'gf',
    o: toConstantProperty(opacity),
    r: 1,
    g,
    s: toConstantProperty(from),
    e: toConstantProperty(to),
    t: kind === 'linear' ? 1 : 2,
  }
}

/**
 * Scale and opacity are percentages, so 100 leaves a group unchanged. createShapeGroup puts this
 * item last, where Lottie keeps the transform of a group.
 */
const IDENTITY_TRANSFORM = {
  ty: 'tr',
  p: toConstantProperty([0, 0]),
  a: toConstantProperty([0, 0]),
  s: toConstantProperty([100, 100]),
  r: toConstantProperty(0),
  o: toConstantProperty(100),
}

/** Creates a group of paths with a common stroke or fill. */
export const createShapeGroup = (...it: Item[]) => ({
  ty: 'gr',
  it: [...it, { ...IDENTITY_TRANSFORM, sk: toConstantProperty(0), sa: toConstantProperty(0) }],
})

/**
 * `opacity` runs from 0 to 1 and is stored as a percentage. Caps and joins are round, and callers
 * that need others spread the result and override them.
 */
export const createStroke = (hex: string, width: number, opacity = 1) => ({
  ty: 'st',
  c: toConstantProperty([...parseColour(hex), 1]),
  o: toConstantProperty(roundToHundredths(opacity * 100)),
  w: toConstantProperty(roundToHundredths(width)),
  lc: 2,
  lj: 2,
})

/** Converts an SVG drawing to shapes. The topmost shape comes first, as in animation documents. */
export function svgToShapes(svg: string): Item[] {
  const gradients = parseGradients(svg)
  const shapes: Item[] = []
  const matrices: Matrix[] = [parseTransform()]
  // The definitions are cut out so that their tags aren't taken for drawings. Drawn elements must
  // be self-closing, since a closing tag such as </path> would count as another element.
  for (const [, end, tag = '', text = ''] of svg
    .replace(/<defs>.*?<\/defs>/g, '')
    .matchAll(/<(\/?)(\w+)([^>]*?)\/?>/g)) {
    const attributes = parseAttributes(text)
    const matrix = multiplyMatrices(matrices.at(-1) ?? parseTransform(), parseTransform(attributes.transform))
    if (tag === 'g') {
      // Leaving a group brings back the matrix of its parent. A group passes on only its
      // transform, so paint has to be set on each element.
      if (end) matrices.pop()
      else matrices.push(matrix)
      continue
    }
    const getNumber = (name: string) => Number(attributes[name] ?? 0)
    const drawn =
      tag === 'path'
        ? parsePath(attributes.d ?? '')
        : tag === 'circle'
          ? [createOvalSubpath(getNumber('cx'), getNumber('cy'), getNumber('r'), getNumber('r'))]
          : tag === 'ellipse'
            ? [createOvalSubpath(getNumber('cx'), getNumber('cy'), getNumber('rx'), getNumber('ry'))]
            : tag === 'rect'
              ? createRectSubpaths(
                  getNumber('x'),
                  getNumber('y'),
                  getNumber('width'),
                  getNumber('height'),
                  getNumber('rx'),
                )
              : undefined
    if (!drawn) throw new Error(`Animations do not support <${tag}>`)
    const lines = drawn.map(({ corners, closed }) => ({
      closed,
      corners: corners.map((corner) => ({
        at: transformPoint(matrix, corner.at),
        in: transformPoint(matrix, corner.in),
        out: transformPoint(matrix, corner.out),
      })),
    }))
    const items: Item[] = lines.map(toPathItem)
    const paint = attributes.fill ?? '#000000'
    const opacity = roundToHundredths(Number(attributes['fill-opacity'] ?? 1) * 100)
    const gradient = gradients.get(/url\(#(.*)\)/.exec(paint)?.[1] ?? '')
    // The length of the transformed x axis is the scale, whatever the rotation or mirroring. This
    // assumes the same scale on both axes.
    const width = getNumber('stroke-width') * Math.hypot(matrix[0], matrix[1])
    // The stroke goes before the fill because earlier items lie on top, and SVG paints strokes
    // over fills. For no stroke, leave the attribute out; "none" throws.
    if (attributes.stroke) items.push(createStroke(attributes.stroke, width, Number(attributes['stroke-opacity'] ?? 1)))
    if (gradient) items.push(toGradientItem(gradient, lines, opacity))
    else if (paint !== 'none')
      items.push({ ty: 'fl', c: toConstantProperty([...parseColour(paint), 1]), o: toConstantProperty(opacity), r: 1 })
    shapes.push(createShapeGroup(...items))
  }
  // SVG paints later elements over earlier ones, while Lottie puts the first shape on top.
  return shapes.reverse()
}
