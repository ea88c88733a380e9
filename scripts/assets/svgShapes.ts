import { type Matrix, UNMOVED, within } from './matrix'

/** Turns the SVG of the drawings into shapes for animations, so that a thing looks the same still and moving. */

export type Point = readonly [x: number, y: number]
export type Item = Record<string, unknown>

export const round = (value: number) => Math.round(value * 100) / 100
export const still = (k: unknown) => ({ a: 0, k })

/** Reads "translate(..) rotate(..) scale(..)". */
function matrixOf(transform = '') {
  let matrix = UNMOVED
  for (const [, kind, list = ''] of transform.matchAll(/(\w+)\(([^)]*)\)/g)) {
    const [first = 0, second, third = 0] = list.split(/[ ,]+/).map(Number)
    const angle = (first * Math.PI) / 180
    const turn: Matrix = [Math.cos(angle), Math.sin(angle), -Math.sin(angle), Math.cos(angle), 0, 0]
    if (kind === 'translate') matrix = within(matrix, [1, 0, 0, 1, first, second ?? 0])
    else if (kind === 'scale') matrix = within(matrix, [first, 0, 0, second ?? first, 0, 0])
    else if (kind === 'rotate' && second === undefined) matrix = within(matrix, turn)
    else if (kind === 'rotate')
      matrix = within(within(within(matrix, [1, 0, 0, 1, second ?? 0, third]), turn), [1, 0, 0, 1, -(second ?? 0), -third])
    else throw new Error(`Animations know no "${kind}"`)
  }
  return matrix
}

/** Corners with the handles of the curves that come in and go out. */
type Corner = { at: Point; in: Point; out: Point }
type Line = { corners: Corner[]; closed: boolean }

function linesOf(path: string): Line[] {
  const lines: Line[] = []
  let line: Line = { corners: [], closed: false }
  let here: Point = [0, 0]
  let handle: Point = here
  const curveTo = (first: Point, second: Point, at: Point) => {
    const from = line.corners.at(-1)
    if (from) from.out = first
    line.corners.push({ at, in: second, out: at })
    handle = second
    here = at
  }
  for (const [, command = '', list = ''] of path.matchAll(/([a-zA-Z])([^a-zA-Z]*)/g)) {
    const numbers = (list.match(/-?\d*\.?\d+/g) ?? []).map(Number)
    const steps = { M: 2, L: 2, H: 1, V: 1, C: 6, S: 4, Q: 4, Z: 1 }[command]
    if (!steps) throw new Error(`Animations know no "${command}" in a path`)
    if (command === 'Z') {
      line.closed = true
      const [first, last] = [line.corners[0], line.corners.at(-1)]
      // The player closes the line itself; a corner that repeats the first would leave a kink.
      if (first && last && first !== last && first.at[0] === last.at[0] && first.at[1] === last.at[1]) {
        first.in = last.in
        line.corners.pop()
      }
      if (first) here = first.at
    }
    for (let next = 0; next < numbers.length; next += steps) {
      const [a = 0, b = 0, c = 0, d = 0, e = 0, f = 0] = numbers.slice(next, next + steps)
      const [x, y] = here
      if (command === 'M' && next === 0) {
        line = { corners: [{ at: [a, b], in: [a, b], out: [a, b] }], closed: false }
        lines.push(line)
        here = [a, b]
      } else if (command === 'M' || command === 'L') curveTo(here, [a, b], [a, b])
      else if (command === 'H') curveTo(here, [a, y], [a, y])
      else if (command === 'V') curveTo(here, [x, a], [x, a])
      else if (command === 'C') curveTo([a, b], [c, d], [e, f])
      else if (command === 'S') curveTo([2 * x - handle[0], 2 * y - handle[1]], [a, b], [c, d])
      else
        curveTo([x + ((a - x) * 2) / 3, y + ((b - y) * 2) / 3], [c + ((a - c) * 2) / 3, d + ((b - d) * 2) / 3], [c, d])
    }
  }
  return lines
}

const ROUND = 0.5523

function ovalLine(x: number, y: number, rx: number, ry: number): Line {
  const [h, v] = [rx * ROUND, ry * ROUND]
  const corners: Corner[] = [
    { at: [x, y - ry], in: [x - h, y - ry], out: [x + h, y - ry] },
    { at: [x + rx, y], in: [x + rx, y - v], out: [x + rx, y + v] },
    { at: [x, y + ry], in: [x + h, y + ry], out: [x - h, y + ry] },
    { at: [x - rx, y], in: [x - rx, y + v], out: [x - rx, y - v] },
  ]
  return { corners, closed: true }
}

function boxLine(x: number, y: number, width: number, height: number, radius: number) {
  const [right, bottom] = [x + width, y + height]
  const r = Math.min(radius, width / 2, height / 2)
  return linesOf(
    `M${x + r} ${y}H${right - r}Q${right} ${y} ${right} ${y + r}V${bottom - r}Q${right} ${bottom} ${right - r} ${bottom}` +
      `H${x + r}Q${x} ${bottom} ${x} ${bottom - r}V${y + r}Q${x} ${y} ${x + r} ${y}Z`,
  )
}

const place = ([a, b, c, d, e, f]: Matrix, [x, y]: Point): Point => [a * x + c * y + e, b * x + d * y + f]

const pathItem = ({ corners, closed }: Line) => ({
  ty: 'sh',
  ks: still({
    i: corners.map(({ at, in: [x, y] }) => [round(x - at[0]), round(y - at[1])]),
    o: corners.map(({ at, out: [x, y] }) => [round(x - at[0]), round(y - at[1])]),
    v: corners.map(({ at: [x, y] }) => [round(x), round(y)]),
    c: closed,
  }),
})

/** A path that starts at the top and runs clockwise. */
export const oval = (x: number, y: number, rx: number, ry: number) => pathItem(ovalLine(x, y, rx, ry))

export const colour = (hex: string) => {
  if (!/^#([\da-f]{3}){1,2}$/i.test(hex)) throw new Error(`Animations know no colour "${hex}"`)
  const full = hex.length === 4 ? hex.replace(/[^#]/g, '$&$&') : hex
  return [1, 3, 5].map((at) => Math.round((parseInt(full.slice(at, at + 2), 16) / 255) * 1000) / 1000)
}

type Gradient = {
  kind: string
  look: Record<string, string>
  stops: { offset: number; hex: string; opacity: number }[]
}

const attributes = (text: string) =>
  Object.fromEntries([...text.matchAll(/([\w-]+)="([^"]*)"/g)].map(([, name = '', value = '']) => [name, value]))

function gradientsOf(svg: string) {
  const found = svg.matchAll(/<(linear|radial)Gradient ([^>]*)>(.*?)<\/\w+Gradient>/g)
  const gradients = [...found].map(([, kind = '', look = '', content = '']): [string, Gradient] => {
    const stops = [...content.matchAll(/<stop ([^>]*)\/>/g)].map(([, stop = '']) => {
      const { offset, 'stop-color': hex = '', 'stop-opacity': opacity } = attributes(stop)
      return { offset: Number(offset), hex, opacity: Number(opacity ?? 1) }
    })
    return [attributes(look).id ?? '', { kind, look: attributes(look), stops }]
  })
  return new Map(gradients)
}

function gradientItem({ kind, look, stops }: Gradient, lines: Line[], opacity: number) {
  const colours = stops.flatMap(({ offset, hex }) => [offset, ...colour(hex)])
  const alphas = stops.some((stop) => stop.opacity < 1) ? stops.flatMap((stop) => [stop.offset, stop.opacity]) : []
  const points = lines.flatMap(({ corners }) => corners.map(({ at }) => at))
  const ends = (side: 0 | 1) => [Math.min(...points.map((at) => at[side])), Math.max(...points.map((at) => at[side]))]
  const [[left = 0, right = 0], [top = 0, bottom = 0]] = [ends(0), ends(1)]
  const share = (name: string, from: number, to: number) => round(from + (to - from) * Number(look[name] ?? 0))
  const centre = place(matrixOf(look.gradientTransform), [0, 0])
  const [from, to] =
    kind === 'linear'
      ? [
          [share('x1', left, right), share('y1', top, bottom)],
          [share('x2', left, right), share('y2', top, bottom)],
        ]
      : [centre, [centre[0] + Number(look.r), centre[1]]]
  const g = { p: stops.length, k: still([...colours, ...alphas]) }
  return { ty: 'gf', o: still(opacity), r: 1, g, s: still(from), e: still(to), t: kind === 'linear' ? 1 : 2 }
}

const REST = { ty: 'tr', p: still([0, 0]), a: still([0, 0]), s: still([100, 100]), r: still(0), o: still(100) }

/** Lines with one look. */
export const group = (...it: Item[]) => ({ ty: 'gr', it: [...it, { ...REST, sk: still(0), sa: still(0) }] })

export const stroke = (hex: string, width: number, opacity = 1) => ({
  ty: 'st',
  c: still([...colour(hex), 1]),
  o: still(round(opacity * 100)),
  w: still(round(width)),
  lc: 2,
  lj: 2,
})

/** The shapes of a drawing, the topmost first, as animations list them. */
export function shapesOf(svg: string): Item[] {
  const gradients = gradientsOf(svg)
  const shapes: Item[] = []
  const matrices: Matrix[] = [matrixOf()]
  for (const [, end, tag = '', text = ''] of svg
    .replace(/<defs>.*?<\/defs>/g, '')
    .matchAll(/<(\/?)(\w+)([^>]*?)\/?>/g)) {
    const look = attributes(text)
    const matrix = within(matrices.at(-1) ?? matrixOf(), matrixOf(look.transform))
    if (tag === 'g') {
      if (end) matrices.pop()
      else matrices.push(matrix)
      continue
    }
    const n = (name: string) => Number(look[name] ?? 0)
    const drawn =
      tag === 'path'
        ? linesOf(look.d ?? '')
        : tag === 'circle'
          ? [ovalLine(n('cx'), n('cy'), n('r'), n('r'))]
          : tag === 'ellipse'
            ? [ovalLine(n('cx'), n('cy'), n('rx'), n('ry'))]
            : tag === 'rect'
              ? boxLine(n('x'), n('y'), n('width'), n('height'), n('rx'))
              : undefined
    if (!drawn) throw new Error(`Animations know no <${tag}>`)
    const lines = drawn.map(({ corners, closed }) => ({
      closed,
      corners: corners.map((corner) => ({
        at: place(matrix, corner.at),
        in: place(matrix, corner.in),
        out: place(matrix, corner.out),
      })),
    }))
    const items: Item[] = lines.map(pathItem)
    const paint = look.fill ?? '#000000'
    const opacity = round(Number(look['fill-opacity'] ?? 1) * 100)
    const gradient = gradients.get(/url\(#(.*)\)/.exec(paint)?.[1] ?? '')
    const width = n('stroke-width') * Math.hypot(matrix[0], matrix[1])
    if (look.stroke) items.push(stroke(look.stroke, width, Number(look['stroke-opacity'] ?? 1)))
    if (gradient) items.push(gradientItem(gradient, lines, opacity))
    else if (paint !== 'none') items.push({ ty: 'fl', c: still([...colour(paint), 1]), o: still(opacity), r: 1 })
    shapes.push(group(...items))
  }
  return shapes.reverse()
}
